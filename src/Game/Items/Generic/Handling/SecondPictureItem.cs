namespace Brambletown.Game;

/// <summary>An item that at times shows a child of its model in place of the model's own picture and of "HideObj".</summary>
public abstract class SecondPictureItem(string secondName) : BaseItem
{
    SpriteRenderer? modelSprite;
    Node? hideObj;

    protected Node Second { get; private set; } = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (modelSprite, hideObj, Second) = (model?.GetComponent<SpriteRenderer>(), model?.Find("HideObj"), Child(secondName));
        ShowSecond(false);
    }

    /// <summary>Shows the picture that is due.</summary>
    public abstract void CheckState();

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    protected override void OnDragChange() => CheckState();

    protected void ShowSecond(bool val)
    {
        if (modelSprite != null) modelSprite.Enabled = !val;
        ShowEither(val, Second, hideObj);
    }
}
