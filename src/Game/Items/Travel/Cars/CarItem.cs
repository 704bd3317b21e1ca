using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A car whose tyres spin while it is held and can be changed, and whose two colours can be sprayed over. The row's <c>state</c> is
/// the id of its first tyres, <c>scriptParams</c> their family, and <c>createIds</c> lists all loose tyres of that family.
/// </summary>
[ScriptType(ItemScriptTypeConst.CAR), Silent(Hook.PlayClickSound)]
[Saves(AttributeName.STATE, AttributeName.INT_PARAM_1, AttributeName.INT_PARAM_2, AttributeName.FLOAT_PARAM_1)]
[ReadsBack(AttributeName.BODY_COLOR, AttributeName.COLOR)]
public partial class CarItem : BaseItem
{
    Node? color1, color2;
    SpriteRenderer[] color1s = [], color2s = [];

    /// <summary>A plug feeds it. The plug sets and clears this.</summary>
    public bool isCharing { get; set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        prefix = TyreItem.PrefixOf(itemData);
        InitAnim();
        var front = frontMask ?? model?.Find("FrontMask");
        if (front == null) LogBadData("the model has no child \"Front\"");
        else
        {
            InitColors(front);
            InitSwitches(front);
            InitTyres(front);
        }
        IsPlayAnim(front != null && animTran != null && data.state == 1);
    }

    void InitColors(Node front)
    {
        (color1, color2) = (front.Find("Color1"), front.Find("Color2"));
        (color1s, color2s) = (InitColor(color1), InitColor(color2));
        SetColor1(archiveData.bodyColor);
        SetColor2(archiveData.color);
        InitComponentTrigger(color1, ItemComponentTrigger.Type.CarColor);
        InitComponentTrigger(color2, ItemComponentTrigger.Type.CarColor);
        if (color2 != null) InitComponentTrigger(front.Find("Color3"), ItemComponentTrigger.Type.CarColor);
    }

    static SpriteRenderer[] InitColor(Node? color) =>
        color == null ? [] : [.. color.Children.Select(part => part.GetComponent<SpriteRenderer>()).OfType<SpriteRenderer>()];

    void InitComponentTrigger(Node? obj, ItemComponentTrigger.Type type)
    {
        if (obj != null) ItemComponentTrigger.AddTo(obj, this, type);
    }

    public void SetColor1(Color color) => Paint(color1s, color);

    public void SetColor2(Color color) => Paint(color2s, color);

    static void Paint(SpriteRenderer[] group, Color color)
    {
        foreach (var part in group) part.Color = color;
    }

    /// <summary>"Color1" repaints its own group, any other part the second one.</summary>
    public void ChangeColor(Node trans, Color color) => Paint(trans == color1 ? color1s : color2s, color);

    /// <summary>White for any part but the two groups, also for "Color3".</summary>
    public Color GetColor(Node comp) => (comp == color1 ? color1s : comp == color2 ? color2s : []) is [var first, ..] ? first.Color : Color.White;

    public override void UpdateDragPosition(Vector2 dragPosition, Vector2 dragDifVal, double z) =>
        base.UpdateDragPosition(dragPosition, dragDifVal, Road.DragDepth(this, z));

    public override bool CanUpdateZ() => isDrag && Road.NeedForceSetPositionZ(this) || base.CanUpdateZ();

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (color1s is [var body, ..]) PackArchiveData(json, AttributeName.BODY_COLOR, body.Color);
        if (color2s is [var trim, ..]) PackArchiveData(json, AttributeName.COLOR, trim.Color);
    }
}
