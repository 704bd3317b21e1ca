namespace Brambletown.Game;

/// <summary>A packer with a choice of boxes: two arrows turn through them, and its "Icon" shows the one that comes next.</summary>
[ScriptType(ItemScriptTypeConst.PACKING_MACHINE_A), Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/Icon", "Model/BtnLeft", "Model/BtnRight")]
public class PackingMachineAItem : PackerItem
{
    const string SpritePrefix = "packing_box_", IdPrefix = "packingbox";

    SpriteRenderer icon = null!;
    SpriteAssets spriteAssets = null!;

    public int curIconIndex { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        icon = Child<SpriteRenderer>("Icon");
        spriteAssets = Child<SpriteAssets>("Icon");
        AddButton("BtnLeft", step: -1);
        AddButton("BtnRight", step: 1);
        SetIcon(data.state);
    }

    /// <summary>Chooses a box by its place among the row's <c>createIds</c>. Before the first comes the last, and the other way round.</summary>
    public void SetIcon(int index)
    {
        if (itemData.createIds is not { Length: > 0 } ids) return;
        curIconIndex = index < 0 ? ids.Length - 1 : index >= ids.Length ? 0 : index;
        var name = SpritePrefix + ids[curIconIndex].Replace(IdPrefix, "");
        icon.Sprite = spriteAssets.GetSprite(name);
        if (icon.Sprite == null) LogBadData($"\"Icon\" has no picture {name}");
    }

    public override BaseItem? CreatePackingBox(WaitPackItem waitPackItem) => CreatePackingBox(waitPackItem, itemData.createIds![curIconIndex]);

    public override void ShowPackEfc(BaseItem box)
    {
        if (parentItem?.frontMask is not { } front)
        {
            base.ShowPackEfc(box);
            return;
        }
        // In a booth or behind a counter the puff is seen before its front.
        var at = box.GetPosition() with { Z = front.Depth };
        Effect(EffectConst.EXPLODE_1, at, seconds: 1, SmokeHeight);
        Effect(EffectConst.BLINK_1, at, seconds: 3, BlinkHeight);
    }

    void AddButton(string path, int step)
    {
        ShowsPress(path);
        OnPress(path, () =>
        {
            SetIcon(curIconIndex + step);
            Sound(AudioConst.BTN_1);
        });
    }
}
