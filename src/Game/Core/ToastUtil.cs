namespace Brambletown.Game;

public static class ToastUtil
{
    /// <summary>Above all screens.</summary>
    const int Order = 90;

    const float Seconds = 3.5f, Widest = 900, LineHeight = 56, Edge = 24;

    static readonly Color ground = Color.FromBytes(47, 54, 68, 220);

    /// <summary>Says something at the bottom of the screen that goes away by itself. It takes the place of the one before.</summary>
    public static void MakeToast(string txt) => Runner.Current.StartRoutine(Show(txt));

    static IEnumerator<Wait> Show(string txt)
    {
        var layer = UIManager.Instance.uiLayer;
        layer.Find("Toast").DestroyNow();
        var box = PlainBox.Add("Toast", layer, new(0, -400), default, ground);
        box.Node.AddComponent<RenderGroup>().Order = Order;
        var label = PlainBox.AddText(box.Node, default, new(Widest, LineHeight), txt, Color.White);
        var lines = 1 + MathF.Floor(label.TextWidth / Widest);
        box.Box.Size = new(MathF.Min(label.TextWidth, Widest) + 2 * Edge, lines * LineHeight + Edge);
        box.TakesTouches = false;
        yield return Wait.Seconds(Seconds);
        box.Node.Destroy();
    }
}
