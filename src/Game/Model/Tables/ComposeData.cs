namespace Brambletown.Game;

/// <summary>Two things, and the third that they make when they are put together.</summary>
public sealed class ComposeData
{
    public static readonly FieldList<ComposeData> Table = new FieldList<ComposeData>("compose")
        .Text(c => ref c.id1).Text(c => ref c.id2).Text(c => ref c.id3);

    public string id1 = "", id2 = "", id3 = "";

    /// <summary>An animal eats the other one, and stays hungry.</summary>
    public bool IsMeal => id3 == id1 || id3 == id2;
}
