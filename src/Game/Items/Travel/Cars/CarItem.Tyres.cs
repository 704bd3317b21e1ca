namespace Brambletown.Game;

// The two tyres: how they look, spin and are changed.
public partial class CarItem
{
    /// <summary>Degrees a second.</summary>
    const float SPEED = 360;

    string prefix = "";
    Node? leftTyre, rightTyre;
    SpriteAssets? tyreAssets;
    Tyres? tyres;

    public int leftTyreId => archiveData.intParam1;

    public int rightTyreId => archiveData.intParam2;

    void InitTyres(Node front)
    {
        tyreAssets = model?.GetComponent<SpriteAssets>();
        (leftTyre, rightTyre) = (FindTyre(front, "LeftTyre"), FindTyre(front, "RightTyre"));
        if (leftTyre == null || rightTyre == null)
        {
            LogBadData("the model lacks \"LeftTyre\" or \"RightTyre\"");
            return;
        }
        InitComponentTrigger(leftTyre, ItemComponentTrigger.Type.LeftTyre);
        InitComponentTrigger(rightTyre, ItemComponentTrigger.Type.RightTyre);
        tyres = new([leftTyre, rightTyre]);
        SetLeftTyre(leftTyreId);
        SetRightTyre(rightTyreId);
    }

    Node? FindTyre(Node front, string name) =>
        front.Find("Body/" + name) ?? backMask?.Find(name) ?? front.GetTree().FirstOrDefault(node => node.Name == name);

    public void SetLeftTyre(int id) => ShowTyre(leftTyre, archiveData.intParam1 = id);

    public void SetRightTyre(int id) => ShowTyre(rightTyre, archiveData.intParam2 = id);

    void ShowTyre(Node? tyre, int id) => tyre?.GetComponent<SpriteRenderer>()?.Sprite = GetSprite(id);

    public Sprite? GetSprite(int id) => tyreAssets?.GetSprite(prefix + id);

    public bool CanChange(TyreItem? tyre) => tyre?.GetPrefix() == prefix;

    /// <summary>Fits a tyre, and the old one pops off. False if that one can't be made; nothing has changed then.</summary>
    public bool ChangeTyre(bool isLeft, int id)
    {
        var oldRow = SceneModel.Instance.GetItemDataByTyreId(prefix, isLeft ? leftTyreId : rightTyreId);
        if (oldRow != null && !PopOff(oldRow.id, (isLeft ? leftTyre : rightTyre) ?? Node))
        {
            Sound(AudioConst.ERROR);
            return false;
        }
        if (isLeft) SetLeftTyre(id);
        else SetRightTyre(id);
        Sound(AudioConst.EMBED);
        return true;
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        if (isDrag) UpdateTyreRotate();
    }

    /// <summary>Takes this frame's step. The tyres of a mirrored car spin the other way.</summary>
    public void UpdateTyreRotate() => tyres?.Roll(-SPEED);
}
