namespace Brambletown.Game;

/// <summary>The cats in it rock one after the other, each once in a round.</summary>
public sealed class MapViewCatManager : Component
{
    /// <summary>Seconds from one cat to the next.</summary>
    const float Interval = 3;

    readonly List<MapViewCat> cats = [];

    /// <summary>Those whose turn is still to come in this round.</summary>
    readonly List<int> catIndexs = [];

    Metronome next;

    public void AddCat(MapViewCat cat) => cats.Add(cat);

    /// <summary>Begins a new round.</summary>
    public void StartAnim()
    {
        catIndexs.Clear();
        for (var i = 0; i < cats.Count; i++) catIndexs.Add(i);
    }

    public override void Tick()
    {
        if (cats.Count == 0 || !next.Every(Interval)) return;
        if (catIndexs.Count == 0) StartAnim();
        var at = Chance.Range(0, catIndexs.Count);
        cats[catIndexs[at]].PlayShakeAnim();
        catIndexs.RemoveAt(at);
    }
}
