namespace Brambletown.Game.Tests;

/// <summary>Plays in the character creator, with the people of the real town.</summary>
public abstract class OpenCreator : OpenGame
{
    protected const int Home = 1;

    /// <summary>Longer than the white fade between its pages.</summary>
    protected const float Fade = 1.6f;

    protected const string Grownup = "character7", Child = "character23";

    protected static CharacterCustomView View => Clr.characterCustomView!;

    protected static List<ItemArchiveData> Records => [.. SceneModel.Instance.sbData.Values.SelectMany(drawer => drawer)];

    protected static Node Band => Part("SelectCharacterPanel/Viewport/Content");

    protected static Node List => Part("CharacterCustomPanel/ItemPanel/Panel/ItemList/Viewport/Content");

    /// <summary>Holds the buttons of the grid, and the swatches of the skin.</summary>
    protected static Node Icons => List.Find("Icons")!;

    /// <summary>The buttons of the grid that are in the list's window.</summary>
    protected static Node[] Cells => [.. Icons.GetChildren().Where(cell => cell.Active && cell.Find("Mask") != null)];

    protected static string? Marked => Cells.SingleOrDefault(cell => cell.Find("Selected")!.Active)?.Name;

    protected string[] Errors => [.. Stage.Logged.Where(line => line.Level != LogLevel.Info).Select(line => line.Message)];

    /// <summary>By its path in the screen.</summary>
    protected static Node Part(string path) => View.GetChild(path) ?? throw new InvalidOperationException($"There is no {path}.");

    protected static CharacterItem Person(string id) => (CharacterItem)Scene.Instance.GetItemById(id)!;

    /// <summary>As on any visit but the first, on which the band moves by itself.</summary>
    protected void Open()
    {
        SaveManager.Instance.IsCCViewOpened = true;
        ChangeTo(SceneType.CHARACTER_CUSTOM);
    }

    /// <summary>Looks for somebody on the bands and taps them until the second page comes.</summary>
    protected CharacterItem Pick(string id)
    {
        var person = Person(id);
        for (var turns = 0; !person.Node.IsShown && turns < View.characters.Count; turns++) Stage.Tap(Part("SelectCharacterPanel/Viewport/BtnRight"));
        var btn = person.Node.Parent!;
        Band.SetLocalX(-btn.LocalPosition.X);
        Stage.Tap(btn);
        if (View.curPanel == CharacterCustomView.PanelType.SelectCharacter) Stage.Tap(btn);
        Stage.Run(seconds: Fade);
        return person;
    }

    /// <summary>Taps menu buttons, which count from 1.</summary>
    protected void TapMenu(params int[] numbers)
    {
        foreach (var number in numbers) Stage.Tap(Part($"CharacterCustomPanel/Menu/Btn{number}"));
    }

    /// <summary>Scrolls to a button of the grid and taps it. Heads are named by their place, all others by their item.</summary>
    protected void Choose(string name)
    {
        var cell = Icons.GetChildren().First(cell => cell.Name == name && cell.Find("Mask") != null);
        List.SetLocalY(-cell.LocalPosition.Y - 140);
        Stage.Run(1);
        Stage.Tap(cell);
    }

    protected void TapPage(int number) => Stage.Tap(Part($"CharacterCustomPanel/ItemPanel/PageBar/Btns/{number}"));

    protected static Image ImageOf(Node node, string path) => node.Find(path)!.GetComponent<Image>()!;

    protected void TapBack()
    {
        Stage.Tap(Part("BtnBack/Sprite"));
        Stage.Run(seconds: Change);
    }
}
