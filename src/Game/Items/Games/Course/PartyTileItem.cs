namespace Brambletown.Game;

/// <summary>A tile of a dance floor, which takes another pale colour twice a second. The picture of its model is drawn white.</summary>
[ScriptType(ItemScriptTypeConst.PARTY_TILE)]
public class PartyTileItem : BaseItem
{
    const float Interval = 0.5f;

    static readonly Color[] colors =
        [Color.FromBytes(248, 247, 243), Color.FromBytes(254, 222, 235), Color.FromBytes(230, 214, 253), Color.FromBytes(215, 235, 246)];

    SpriteRenderer spriteRenderer = null!;
    Metronome timer;
    int lastIndex = -1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        spriteRenderer = Child<SpriteRenderer>("");
        RandomColor();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (timer.Every(Interval)) RandomColor();
    }

    /// <summary>Any but the one that it has.</summary>
    public void RandomColor()
    {
        lastIndex = (lastIndex + Chance.Range(1, lastIndex < 0 ? colors.Length + 1 : colors.Length)) % colors.Length;
        spriteRenderer.Color = colors[lastIndex];
    }
}
