namespace Brambletown.Game;

public partial class BaseItem
{
    /// <summary>Shows or hides the item with all that is on it. Hidden, it can't be touched and gets no <see cref="LateTick"/>.</summary>
    public virtual void SetVisible(bool val) => Node.Active = val;

    /// <summary>Shows or hides the model alone: hidden, it can't be touched either, but <see cref="LateTick"/> goes on.</summary>
    public void SetModelVisible(bool val)
    {
        model.SetObjectActive(val);
    }

    /// <summary>Calls <see cref="SetVisible"/> on the present children, for what opens and closes over its contents.</summary>
    public virtual void SetChildsVisible(bool val)
    {
        foreach (var child in childItems) child.SetVisible(val);
    }

    public void SetChildsModelVisible(bool val)
    {
        foreach (var child in childItems) child.SetModelVisible(val);
    }

    public void SetAlpha(float alpha) => model?.GetComponent<SpriteRenderer>().SetSpriteAlpha(alpha);

    public void PlayDisappearEfc() =>
        EffectManager.Instance.ShowEffect(EffectConst.EXPLODE_5, GetPosition() with { Z = ZAxisConst.DISAPPEAR_EFC_Z }, 1.5f);

    /// <summary>Shows a button pressed or not.</summary>
    public void SetButtonState(Node? btn, bool isDown) => btn.SetBtnState(isDown);

    /// <summary>The colour of what it pours.</summary>
    public virtual Color GetBodyColor() => itemData.bodyColor;
}
