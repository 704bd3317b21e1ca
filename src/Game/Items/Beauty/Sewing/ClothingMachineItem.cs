namespace Brambletown.Game;

/// <summary>
/// A wardrobe that makes clothes. Two arrows choose a print, and small pictures a garment: it is made behind the door, which then
/// rises, and hangs there with that print on it.
/// </summary>
[Saves(AttributeName.STATE), Needs("Model/Front/Display/LeftBtn", "Model/Front/Display/RightBtn", "Model/Front/ClothingSelector")]
[Needs("Model/Front/Door", "Model/Front/Mask/LightLeft", "Model/Front/Mask/LightRight", "Model/Front/Mask/Tips")]
public class ClothingMachineItem : BaseItem
{
    /// <summary>Where the door is when it is open, and shut.</summary>
    const float UP_POSITION = 1.84f, DOWN_POSITION = 0.58f;

    const float DoorTime = 1, MakingTime = 2;
    const int minIconId = 1;

    SpriteRenderer display = null!;
    Node door = null!;
    FrameAnimation[] lights = [];
    Stages<Anim> work;
    string selected = "";

    public enum Anim { Static, MoveUp1, StayDown, MoveDown1, MoveDown2 }

    public Anim anim => work.Now;

    /// <summary>The print that is shown, and that the next garment gets.</summary>
    public int iconId { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (display, door) = (Child<SpriteRenderer>("Front/Display"), Child("Front/Door"));
        lights = [.. new[] { "LightLeft", "LightRight", "Tips" }.Select(name => Child<FrameAnimation>($"Front/Mask/{name}"))];
        AddButton(Child("Front/Display/LeftBtn"), () => ChangeIcon(-1));
        AddButton(Child("Front/Display/RightBtn"), () => ChangeIcon(1));
        foreach (var picture in Child("Front/ClothingSelector").Children) AddButton(picture, () => Choose(picture.Name));
        SetIcon(iconId);
        door.SetLocalY(DOWN_POSITION);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (childItems.Count > 0) door.SetLocalY(UP_POSITION);
    }

    /// <summary>It does nothing while the machine works, and sinks only if it has done something.</summary>
    void AddButton(Node button, Func<bool> press)
    {
        button.SetBtnState(false);
        OnPress(button, () =>
        {
            if (anim != Anim.Static) return;
            var isDone = press();
            Sound(isDone ? AudioConst.BTN_1 : AudioConst.ERROR);
            if (isDone) button.SetBtnState(true);
        }, onRelease: () => button.SetBtnState(false));
    }

    bool ChangeIcon(int by)
    {
        SetIcon(iconId + by);
        return true;
    }

    /// <summary>Before the first one is the last one, and behind that the first.</summary>
    public void SetIcon(int id)
    {
        var maxIconId = BundleManager.Instance.GetTopsIconCount();
        iconId = id < minIconId ? maxIconId : id > maxIconId ? minIconId : id;
        display.Sprite = BundleManager.Instance.GetTopsIcon(iconId);
    }

    bool Choose(string id)
    {
        if (!IsBelowLimit) return false;
        selected = id;
        LockGarments(true);
        if (childItems.Count == 0) BeginMaking();
        else work.Go(Anim.MoveDown1);
        return true;
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (work.Step())
        {
            case Anim.MoveDown1 or Anim.MoveDown2:
                MoveDoor(UP_POSITION, DOWN_POSITION);
                if (work.Time < DoorTime) break;
                if (anim == Anim.MoveDown1) BeginMaking();
                else work.Go(Anim.Static);
                break;
            case Anim.StayDown when work.Time >= MakingTime:
                MakeGarment();
                break;
            case Anim.MoveUp1:
                MoveDoor(DOWN_POSITION, UP_POSITION);
                if (work.Time < DoorTime) break;
                work.Go(Anim.Static);
                LockGarments(false);
                break;
        }
    }

    void MoveDoor(float from, float to) => door.SetLocalY(float.Lerp(from, to, work.Progress(DoorTime)));

    void BeginMaking()
    {
        work.Go(Anim.StayDown);
        foreach (var light in lights) light.Play(isLoop: true);
    }

    void MakeGarment()
    {
        foreach (var light in lights)
        {
            light.Stop();
            light.GotoFirstFrame();
        }
        foreach (var old in childItems.LastFirst)
            if (old is ClothingItem) old.RemoveSelf();
        if (Make(GetPosition().XY, selected) is not { } garment)
        {
            // The door stays shut before nothing.
            work.Go(Anim.Static);
            Sound(AudioConst.ERROR);
            return;
        }
        AttachItem(garment, DepthType.Front, AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1);
        (garment as Garment)?.CheckState();
        (garment as ClothingItem)?.SetIcon(iconId);
        garment.SetAllCollidersEnabled(false);
        garment.ShowChange(gap: 0.001);
        work.Go(Anim.MoveUp1);
    }

    void LockGarments(bool isLocked)
    {
        foreach (var garment in childItems)
            if (garment is ClothingItem) garment.SetAllCollidersEnabled(!isLocked);
    }

    /// <summary>The door shuts when the last garment has been taken out.</summary>
    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (childItems.Count == 0 && anim == Anim.Static) work.Go(Anim.MoveDown2);
    }
}
