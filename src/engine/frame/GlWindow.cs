/*
 * Creates a hidden SDL window and its OpenGL context, and owns both until Dispose. Open hands out
 * an instance only once both exist; otherwise it takes back each step that worked. Dispose has no
 * guard against a second call, so the owner calls it once.
 */
using SDL;
using static SDL.SDL3;

namespace Holm.Engine;

/// <summary>A window of the system's with a graphics card behind it. One at a time.</summary>
internal sealed unsafe class GlWindow : IDisposable
{
    private readonly SDL_GLContextState* m_context;

    private GlWindow(SDL_Window* window, SDL_GLContextState* context)
    {
        handle = window;
        m_context = context;
    }

    public SDL_Window* handle { get; }

    /// <summary>Null where there is no display, or none that speaks OpenGL 3.3. Nobody sees it yet.</summary>
    public static GlWindow? Open(string title, int width, int height, SDL_WindowFlags flags = 0)
    {
        // SDL counts these calls, so a success here is matched by one SDL_QuitSubSystem, on the
        // failure path or in Dispose.
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            return null;
        // SDL reads these attributes when it creates the window and context; set later, they would
        // not affect this one.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        // macOS has no other.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);

        var window = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        var context = window is null ? null : SDL_GL_CreateContext(window);
        if (context is not null)
        {
            // Creating the context also made it current on this thread, which OpenGL calls need.
            GraphicsCard.Identify();
            return new GlWindow(window, context);
        }
        if (window is not null)
            SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        return null;
    }

    public void Dispose()
    {
        // Reverse order of creation.
        SDL_GL_DestroyContext(m_context);
        SDL_DestroyWindow(handle);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
