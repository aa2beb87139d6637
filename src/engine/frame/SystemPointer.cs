/*
 * Creates a system cursor when its shape is first needed and keeps it in a slot numbered by the
 * enum value until Dispose, so going back to a shape reuses the cursor.
 */
using SDL;
using static SDL.SDL3;

namespace Holm.Engine;

/// <summary>The mouse's pointer, in the shapes that the player's system has for it.</summary>
internal sealed unsafe class SystemPointer : IDisposable
{
    private readonly SDL_Cursor*[] m_shapes = new SDL_Cursor*[Enum.GetValues<PointerShape>().Length];
    /// <summary>
    /// Starts as the enum's zero value, so a first Show of that shape returns before it creates or
    /// sets anything.
    /// </summary>
    private PointerShape m_shown;

    public void Show(PointerShape shape)
    {
        if (m_shown == shape)
            return;
        m_shown = shape;
        ref var cursor = ref m_shapes[(int)shape];
        if (cursor is null)
            cursor = SDL_CreateSystemCursor(NameOf(shape));
        SDL_SetCursor(cursor);
    }

    public void Dispose()
    {
        foreach (var cursor in m_shapes)
            SDL_DestroyCursor(cursor);
    }

    private static SDL_SystemCursor NameOf(PointerShape shape) =>
        shape switch
        {
            PointerShape.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
            PointerShape.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
            _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
        };
}
