namespace Brambletown.Game;

/// <summary>
/// Says that the game can't start and lets the player decide. It is made of plain boxes, as neither drawings nor the
/// player's language can be counted on at this point.
/// </summary>
static class StartProblem
{
    /// <summary>Above the loading screen, which would hide it for ever.</summary>
    const int Order = 100;

    static readonly Color leaf = Color.FromBytes(160, 208, 130);

    public static void Show(Action tryAgain)
    {
        var problem = TextConst.txtData.msgFilesDamaged;
        if (Font.Default == null && Client.Instance.TellPlainly(problem))
        {
            Client.Instance.QuitGame();
            return;
        }
        var panel = PlainBox.Add("StartProblem", UIManager.Instance.uiLayer, default, new(1000, 420), PlainBox.Ground).Node;
        panel.AddComponent<RenderGroup>().Order = Order;
        PlainBox.AddText(panel, new(0, 70), new(960, 220), problem, PlainBox.Ink);
        AddButton(panel, -200, "Try again", () =>
        {
            panel.Destroy();
            tryAgain();
        });
        AddButton(panel, 200, "Quit", Client.Instance.QuitGame);
    }

    static void AddButton(Node panel, float x, string text, Action onClick)
    {
        var button = PlainBox.Add(text, panel, new(x, -120), new(320, 100), leaf).Node;
        PlainBox.AddText(button, default, new(320, 100), text, PlainBox.Ink);
        button.On(PointerKind.Click, onClick);
    }
}
