namespace Brambletown.Game;

/// <summary>The first thing there is: it gives the window its size, shows the film and makes way for the game.</summary>
public sealed class Launch : Component
{
    /// <summary>The size that screens are drawn for; on other displays the window keeps its height or its width.</summary>
    const int Width = 1280, Height = 720;

    /// <summary>Starts the game in the running engine.</summary>
    public static void Start() => new Node("Launch").AddComponent<Launch>();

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

    public override void OnBegin()
    {
        if (ChooseSize(Device.DisplaySize) is var (width, height)) Device.Resize(width, height);
        Client.PlayVedio();
        SetUpMain();
        Node.Destroy();
    }

    /// <summary>What stands for the whole run, whatever place is entered.</summary>
    static void SetUpMain()
    {
        new Node("Main Camera").AddComponent<Camera>();
        Canvas.SetUp();
        new Node("Client").AddComponent<Client>();
    }
}
