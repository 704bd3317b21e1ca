namespace Brambletown.Game;

/// <summary>The way into the game.</summary>
public static class Launch
{
    /// <summary>The size that screens are drawn for; on other displays the window keeps its height or its width.</summary>
    const int Width = 1280, Height = 720;

    /// <summary>Starts the game in the running engine: what it sets up stands for the whole run.</summary>
    /// <param name="showProblem">Shows a text in a box of the desktop, and waits until that is closed.</param>
    public static void Start(Action<string>? showProblem = null)
    {
        if (ChooseSize(Device.DisplaySize) is var (width, height)) Device.Resize(width, height);
        Client.PlayVedio();
        new Node("Main Camera").AddComponent<Camera>();
        Canvas.SetUp();
        new Node("Client").AddComponent<Client>(client => client.showProblem = showProblem);
    }

    /// <summary>As long or as high as the display makes it, but never smaller than drawn; none for small displays.</summary>
    public static (int Width, int Height)? ChooseSize(Vector2 display)
    {
        if (display.X <= Width || display.Y <= Height) return null;
        const float drawn = (float)Width / Height;
        var aspect = display.X / display.Y;
        return aspect > drawn ? ((int)MathF.Ceiling(Height * aspect), Height)
            : aspect < drawn ? (Width, (int)MathF.Floor(Width / aspect))
            : (Width, Height);
    }
}
