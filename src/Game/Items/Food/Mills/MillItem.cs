namespace Brambletown.Game;

/// <summary>
/// A machine drawn as one skeleton, "Spine", that a tap switches on and off. Switched off, it finishes what it is doing. Its
/// platform follows a bone while it takes a food in, and it hums the row's <c>dragSound</c> while it runs.
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/Spine", "Model/Platform")]
public abstract class MillItem : BaseItem
{
    BoneFollower? boneFollower;
    Vector2 originPos;

    /// <summary>It is switched on.</summary>
    public bool isOpen { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    /// <summary>It moves: also after it was switched off, until it has come to rest.</summary>
    public bool IsRunning { get; private set; }

    protected FoodItem? foodItem { get; private set; }

    /// <summary>It takes no other food now.</summary>
    protected abstract bool isMakeFood { get; }

    /// <summary>The platform is on its way through the machine.</summary>
    protected bool IsTakingIn { get; private set; }

    protected virtual bool CanRun => true;

    /// <summary>Plays what it does without a food, after a tap has switched it on.</summary>
    protected abstract void StartIdling();

    /// <summary>Plays what it does with the food on its platform.</summary>
    protected abstract void MakeFood();

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        boneFollower = GetPlatform().GetComponent<BoneFollower>();
        if (boneFollower == null) LogBadData("its platform has no BoneFollower");
        boneFollower?.Enabled = false;
        originPos = GetPlatform().LocalPosition.XY;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!CanRun || !isOpen && IsRunning)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        isOpen = !isOpen;
        Sound(AudioConst.BTN_1);
        if (!isOpen) return;
        SetRunning(true);
        if (foodItem != null) MakeFood();
        else StartIdling();
    }

    public override bool CanPlaceItem(BaseItem? item) => CanRun && !isMakeFood && IsBareFood(item) && base.CanPlaceItem(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        if (item is not FoodItem food) return true;
        foodItem = food;
        OnFood(food, updatePosition);
        return true;
    }

    /// <summary>A food has been put on the platform, or with <c>updatePosition</c> is there after loading.</summary>
    protected abstract void OnFood(FoodItem food, bool updatePosition);

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item != foodItem) return;
        foodItem = null;
        if (!item.isDestroy) item.SetAllCollidersEnabled(true);
    }

    protected virtual void SetRunning(bool val)
    {
        IsRunning = val;
        Hum(itemData.dragSound, on: val);
    }

    /// <summary>Lets the platform follow its bone, or brings it back.</summary>
    protected void TakeIn(bool val)
    {
        IsTakingIn = val;
        boneFollower?.Enabled = val;
        if (val) foodItem?.SetAllCollidersEnabled(false);
        else GetPlatform().SetLocalXY(originPos);
    }

    protected void RemoveFood()
    {
        foodItem?.RemoveSelf();
        foodItem = null;
    }
}
