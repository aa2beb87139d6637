using SDL;
using static SDL.SDL3;

namespace Holm.Engine;

/// <summary>Where the window stands, and whether it fills the screen: as it was when the game was closed. Places are in the desktop's units.</summary>
internal sealed unsafe class WindowPlace(SDL_Window* window)
{
    private const string Place = "window place",
        Filling = "window fills";

    // Of the design's size: below this, letters can't be read.
    private const float LeastScale = 0.36f;

    /// <summary>Before it is seen. At the first start it is as large as the monitor allows, in the shape of the given size.</summary>
    public void Restore(Vector2 shape)
    {
        var last = ReadLast();
        var center = new SDL_Point { x = (int)(last ?? default).center.x, y = (int)(last ?? default).center.y };
        var display = last is null ? SDL_GetDisplayForWindow(window) : SDL_GetDisplayForPoint(&center);
        SDL_Rect free;
        SDL_GetDisplayUsableBounds(display, &free);
        var area = new Rect(free.x, free.y, free.w, free.h);
        var scale = Math.Max(SDL_GetDisplayContentScale(display), 1);
        var usual = Desktop.Fit(shape, area, scale);
        var own = last is { } place ? Desktop.Keep(place, area, scale) : usual;

        var least = Math.Min(LeastScale * scale, usual.width / shape.x);
        SDL_SetWindowMinimumSize(window, (int)(shape.x * least), (int)(shape.y * least));
        SDL_SetWindowSize(window, (int)own.width, (int)own.height);
        SDL_SetWindowPosition(window, (int)own.x, (int)own.y);
        switch (StoredSettings.GetString(Filling))
        {
            case "screen":
                SDL_SetWindowFullscreen(window, true);
                break;
            case "desktop":
                SDL_MaximizeWindow(window);
                break;
        }
    }

    /// <summary>Notes it among the settings. The place is that to which the window returns from filling the screen.</summary>
    public void Follow()
    {
        // Then the system doesn't tell whether it filled anything.
        if (Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            return;
        var filled =
            Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) ? "screen"
            : Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) ? "desktop"
            : "nothing";
        StoredSettings.Set(Filling, filled);
        if (filled != "nothing")
            return;
        int x,
            y,
            width,
            height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        StoredSettings.Set(Place, $"{x} {y} {width} {height}");
    }

    public void ToggleFullScreen() => SDL_SetWindowFullscreen(window, !Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));

    // Whole numbers, which are written alike everywhere.
    private static Rect? ReadLast()
    {
        var numbers = new int[4];
        var words = StoredSettings.GetString(Place).Split(' ');
        for (var i = 0; i < numbers.Length; i++)
            if (words.Length != numbers.Length || !int.TryParse(words[i], out numbers[i]))
                return null;
        return new Rect(numbers[0], numbers[1], numbers[2], numbers[3]);
    }

    private bool Has(SDL_WindowFlags flags) => (SDL_GetWindowFlags(window) & flags) != 0;
}
