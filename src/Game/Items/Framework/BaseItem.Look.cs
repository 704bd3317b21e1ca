namespace Brambletown.Game;

public partial class BaseItem
{
    public virtual void SetVisible(bool val) => Node.Active = val;

    /// <summary>Shows or hides the picture alone: the item can still be touched.</summary>
    public void SetModelVisible(bool val)
    {
        if (model != null) model.Active = val;
    }

    public virtual void SetChildsVisible(bool val)
    {
    }

    public void SetChildsModelVisible(bool val)
    {
    }

    public void SetAlpha(float alpha)
    {
    }

    public void PlayDisappearEfc()
    {
    }

    /// <summary>Shows a button pressed or not.</summary>
    public void SetButtonState(Node? btn, bool isDown)
    {
    }

    /// <summary>The colour of what it pours.</summary>
    public virtual Color GetBodyColor() => itemData.bodyColor;
}
