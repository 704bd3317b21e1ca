namespace Brambletown.Game;

/// <summary>
/// A bar with a plate on each end, for both hands: held high or low, by where it is let go. "scriptParams" is its family, and
/// the first two of <c>parmsVal</c> are the plates that it comes with. The model's sprites are named by family and plate.
/// </summary>
[ScriptType(ItemScriptTypeConst.BARBELL_POLE), Saves(AttributeName.INT_PARAM_1, AttributeName.INT_PARAM_2)]
[Preloads(ByRecord = nameof(PlatesOf))]
[Needs("Model/LeftBarbell", "Model/RightBarbell")]
public class BarbellPoleItem : MulTakeStateItem
{
    SpriteRenderer leftBarbell = null!, rightBarbell = null!;
    SpriteAssets barbellAssets = null!;

    public int leftBarbellId => archiveData.intParam1;

    public int rightBarbellId => archiveData.intParam2;

    string barbellType => itemData.scriptParams;

    protected override float Top => 0.5f;

    protected override TakeItemType DefaultType => TakeItemType.B;

    protected override bool ChoosesHold => Params.Key("holds").Exists;

    public static IEnumerable<string> PlatesOf(ItemArchiveData data) => new[] { data.intParam1, data.intParam2 }
        .Select(id => SceneModel.Instance.GetItemDataByBarbellId(data.itemData!.scriptParams, id)).OfType<ItemData>().Select(plate => plate.id);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        barbellAssets = Child<SpriteAssets>("");
        (leftBarbell, rightBarbell) = (Child<SpriteRenderer>("LeftBarbell"), Child<SpriteRenderer>("RightBarbell"));
        ItemComponentTrigger.AddTo(leftBarbell.Node, this, ItemComponentTrigger.Type.LeftBarbell);
        ItemComponentTrigger.AddTo(rightBarbell.Node, this, ItemComponentTrigger.Type.RightBarbell);
        SetBarbell(isLeft: true, data.intParam1);
        SetBarbell(isLeft: false, data.intParam2);
    }

    public bool CanChange(BarbellBItem plate) => plate.GetBarbellType() == barbellType;

    /// <summary>Mounts a plate, and the old one pops off.</summary>
    public void ChangeBarbell(bool isLeft, int id)
    {
        var old = SceneModel.Instance.GetItemDataByBarbellId(barbellType, isLeft ? leftBarbellId : rightBarbellId);
        if (old != null && !PopOff(old.id, (isLeft ? leftBarbell : rightBarbell).Node))
        {
            LogBadData($"the plate {old.id} can't be made, and is lost");
            Sound(AudioConst.ERROR);
        }
        SetBarbell(isLeft, id);
        Sound(AudioConst.EMBED);
    }

    void SetBarbell(bool isLeft, int id)
    {
        (isLeft ? ref archiveData.intParam1 : ref archiveData.intParam2) = id;
        var end = isLeft ? leftBarbell : rightBarbell;
        end.Sprite = barbellAssets.GetSprite(barbellType + id);
        if (DistanceOf(id) is { } x) end.Node.SetLocalX(isLeft ? -x : x);
    }

    /// <summary>From the middle of the bar to that of a plate: thicker ones sit further out.</summary>
    float? DistanceOf(int id) => barbellType switch
    {
        "barbell_" => id switch { 4 or 5 => 1.02f, 1 or 2 => 0.96f, _ => 1 },
        "barbell_a_" => id switch { 1 or 4 => 1.57f, 2 => 1.705f, 3 => 1.63f, 5 or 6 => 1.651f, _ => 1.505f },
        _ => null,
    };
}
