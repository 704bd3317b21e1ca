namespace Brambletown.Game;

/// <summary>One of the values that belong to a key of the sushi machine.</summary>
public sealed class SushiData
{
    public static readonly FieldList<SushiData> Table = new FieldList<SushiData>("sushi")
        .Text(s => ref s.key).Text(s => ref s.value);

    public string key = "", value = "";
}
