namespace Brambletown.Game;

/// <summary>
/// What all lamps with a switch share: a saved state, in which all but 0 is on, the power that it needs to shine, the sounds
/// of the switch, and the light that it adds to the place. A class shows the look, and ends its <c>Init</c> with
/// <see cref="SetState"/>.
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.PlayClickSound)]
public abstract class SwitchedLampItem : BaseItem
{
    /// <summary>The lit look. A lamp without one switches and sounds, but never shines.</summary>
    protected Node? lightTrans;

    /// <summary>What it adds to the brightness of the place: 1 is full light.</summary>
    protected float lightVal;

    SpriteRenderer[]? shade;

    protected bool hadEletric { get; private set; } = true;

    public bool IsSwitchedOn => archiveData.state != 0;

    public bool IsLit => IsSwitchedOn && hadEletric;

    protected virtual bool HasLight => lightTrans != null;

    public virtual void SetState(int val)
    {
        archiveData.state = val;
        if (hadEletric) UpdateLightState();
    }

    /// <summary>Whether there is power for it. Without, it can be switched as ever, and lights up when the power is back.</summary>
    public virtual void HadEletric(bool val)
    {
        if (val == hadEletric) return;
        hadEletric = val;
        if (IsSwitchedOn) UpdateLightState();
    }

    /// <summary>Shows the lit or the dark look, and tells the scene.</summary>
    public void UpdateLightState()
    {
        if (!HasLight) return;
        ShowLight(IsLit);
        LightShade(IsLit);
        TellTheScene();
    }

    /// <summary>Somebody may take it along into the drawer, where it lights nothing.</summary>
    void TellTheScene()
    {
        if (LightsThePlace) ReportLight(IsLit && !InStorageBox(), lightVal);
    }

    public override void SetLayer(int layer, int mapId)
    {
        var wasAway = InStorageBox();
        base.SetLayer(layer, mapId);
        if (IsLit && HasLight && InStorageBox() != wasAway) TellTheScene();
    }

    /// <summary>
    /// The dark of the place doesn't reach what hangs in the lamp's own light: a shade, but not the pole of a street lamp.
    /// </summary>
    void LightShade(bool isLit)
    {
        if (!isLit && shade == null || lightTrans == null) return;
        shade ??= FindShade(lightTrans);
        var material = BundleManager.Instance.GetShiningMaterial(isLit);
        foreach (var part in shade)
            if (part.IsAlive()) part.Material = material;
    }

    SpriteRenderer[] FindShade(Node light)
    {
        var lights = light.GetComponentsInTree<SpriteRenderer>();
        if (lights.Count == 0) return [];
        var lit = lights.Select(part => part.Bounds).Aggregate((all, part) => all.Join(part));
        var dark = Child("").GetComponentsInTree<SpriteRenderer>()
            .FindAll(part => part.Material?.Shader.Name == ShaderConst.LIT && part.Node.Name != "Shadow" && !part.Node.IsBelow(light));
        // Its cord begins in it and goes on to the ceiling.
        var hangs = dark.Exists(IsShade);
        return [.. dark.Where(part => IsShade(part) || hangs && part.Node.Name == "Rope")];

        bool IsShade(SpriteRenderer part) => ShareIn(lit, part.Bounds) > 0.5f;
    }

    static float ShareIn(Rect lit, Rect part)
    {
        var shared = lit.Overlaps(part) ? lit.Cut(part).Size : default;
        return shared.X * shared.Y / (part.Size.X * part.Size.Y);
    }

    protected virtual bool LightsThePlace => true;

    protected virtual void ShowLight(bool isLit) => lightTrans.SetObjectActive(isLit);

    /// <summary>Switches it on if it is off, and the other way round, with the sound.</summary>
    protected void Toggle()
    {
        SwitchSound(on: !IsSwitchedOn);
        SetState(IsSwitchedOn ? 0 : 1);
    }

    /// <summary>The same, and the row's effect shows at a light that goes out.</summary>
    protected void ToggleWithEffect()
    {
        if (IsSwitchedOn && lightTrans != null) Effect(itemData.effect, lightTrans.Position, seconds: 2, nearer: ZAxisConst.ITEM_FRONT_GAP);
        Toggle();
    }

    protected virtual void SwitchSound(bool on) => Sound(itemData.clickSound, at: on ? 0 : 1, or: AudioConst.LAMP_OPEN_CLOSE);

    public override void DestroySelf()
    {
        ReportLight(isLit: false);
        base.DestroySelf();
    }
}
