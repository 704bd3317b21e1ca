namespace Brambletown.Game;

// What is in the cup: its level, its colour and its steam. "WaterFill" is drawn white, with the shader "Sprites/FillLit".
public partial class CupItem
{
    public enum WaterType { Normal, Hot }

    /// <summary>However full the cup is, what runs in has this share in the colour at every step.</summary>
    const float LeastShare = 0.03f;

    /// <summary>With so little in it a cup looks empty.</summary>
    const float LastSip = 0.25f;

    /// <summary>From 0, empty, to 1.</summary>
    public float fillAmount;

    /// <summary>None in a cup that doesn't show what it holds.</summary>
    protected SpriteRenderer? waterSprite;

    protected bool needMixColor;

    /// <summary>Seen only while there is something in the cup.</summary>
    protected Node? hide;

    /// <summary>The steam, once there has been some.</summary>
    protected Node? smokeEfc;

    public WaterType waterType => (WaterType)archiveData.state;

    /// <summary>Whatever is drawn full has been filled anew since it was drunk: cocoa and soup come back as food does.</summary>
    public override void ResetState()
    {
        base.ResetState();
        var atFirst = CreateBasicData(itemData, archiveData.layer, archiveData.x, archiveData.y);
        if (fillAmount > LastSip || atFirst.floatParam1 == 0) return;
        SetFillAmount(atFirst.floatParam1);
        SetWaterColor(atFirst.bodyColor);
        archiveData.state = atFirst.state;
        UpdateSmokeEfc();
    }

    /// <summary>Finds the liquid, and gives it the record's colour and level.</summary>
    protected virtual void InitWater(ItemArchiveData data)
    {
        FindWaterSprite();
        SetWaterColor(data.bodyColor);
        if (isDIYObj) waterSprite?.Node.SetObjectActive(false);
        else SetFillAmount(data.floatParam1);
        needMixColor = true;
    }

    /// <summary>Sets <see cref="waterSprite"/>, from the model or its "Front".</summary>
    protected void FindWaterSprite()
    {
        waterSprite = (model?.Find("WaterFill") ?? frontMask?.Find("WaterFill"))?.GetComponent<SpriteRenderer>();
        GameUtil.InitFill(waterSprite);
    }

    public bool isFull() => fillAmount >= 1;

    public void SetFillAmount(float val)
    {
        fillAmount = val;
        GameUtil.SetFill(waterSprite, val);
        hide.SetObjectActive(val > 0);
    }

    public virtual void AddFill(float val)
    {
        if (!isFull()) SetFillAmount(MathF.Min(fillAmount + val, 1));
    }

    /// <summary>An emptied cup isn't hot any more.</summary>
    public void MinusFill(float val)
    {
        if (fillAmount <= 0) return;
        SetFillAmount(MathF.Max(fillAmount - val, 0));
        if (fillAmount == 0) SetWaterType(WaterType.Normal);
    }

    /// <summary>The liquid stays as transparent as it is drawn.</summary>
    public void SetWaterColor(Color color) => waterSprite?.Color = color.WithAlpha(waterSprite.Color.A);

    /// <summary>Mixes in what has run in during this frame.</summary>
    public virtual void UpdateMixColor(Color color)
    {
        if (waterSprite != null && needMixColor) SetWaterColor(MixColor(waterSprite.Color, color, fillAmount, Clock.FrameTime));
    }

    /// <summary>Two liquids, weighed by their amounts. It counts in bytes and rounds down, but every step comes nearer to what runs in.</summary>
    public static Color MixColor(Color color1, Color color2, float fill1, float fill2)
    {
        var share = fill1 + fill2 > 0 ? Math.Clamp(fill2 / (fill1 + fill2), LeastShare, 1) : 1;
        var (old, poured) = (color1.ToBytes(), color2.ToBytes());
        return Color.FromBytes(Mix(old.R, poured.R), Mix(old.G, poured.G), Mix(old.B, poured.B));

        byte Mix(byte from, byte to) => (byte)(from + (to > from ? MathF.Max((to - from) * share, 1) : (to - from) * share));
    }

    public void SetWaterType(WaterType val)
    {
        if (val == waterType) return;
        archiveData.state = (int)val;
        UpdateSmokeEfc();
    }

    /// <summary>Called when the cup turns hot or cold, and in every frame in which it is filled or drunk.</summary>
    protected virtual void UpdateSmokeEfc()
    {
        if (waterType == WaterType.Hot && fillAmount > 0) PlaySmokeEfc();
        else StopSmokeEfc();
    }

    /// <summary>Lets the row's <c>effect</c> rise from the liquid's child "SmokeEfc".</summary>
    protected virtual void PlaySmokeEfc()
    {
        if (waterSprite == null || itemData.effect == "") return;
        var point = waterSprite.Node.Find("SmokeEfc");
        // A pot has smoke points of its own.
        if (point == null && !IsScriptType(ItemScriptTypeConst.POT)) LogBadData("\"WaterFill\" has no child \"SmokeEfc\"", text: "烟雾挂点不存在");
        smokeEfc = LoopEffect(itemData.effect, point, on: true);
    }

    protected virtual void StopSmokeEfc() => LoopEffect(itemData.effect, smokeEfc?.Parent, on: false);
}
