namespace Brambletown.Game;

/// <summary>
/// A machine with a row of samples. A tap on one sends the clamp to fetch it, once for all. Its button, on a spring, strikes a spark,
/// and two seconds later what is in the clamp has become something else, and falls out. The electricity is in
/// <c>ElementCreatorItem.Electricity.cs</c>.
/// </summary>
[Saves(AttributeName.STATE, AttributeName.INT_LIST), Silent(Hook.PlayQuicklyClickSound)]
[Needs("Model/Elements", "Model/Clamp/Left", "Model/Clamp/Right", "Model/Clamp/Point", "Model/CheckPoint")]
[Needs("Model/Front/BtnElectric/Spring", "Model/Front/BtnElectric/Sprite")]
public partial class ElementCreatorItem : BaseItem
{
    enum Fetch { Rest, Go, Wait, Lower, Settle, Grip, Draw, Lift, Return }

    /// <summary>Units: how far down the clamp reaches. Then units a second, of the clamp and of the sample in it.</summary>
    const float Reach = 1, ClampSpeed = 0.5f, SampleSpeed = 1;

    const float GripAngle = 20;

    Node clamp = null!, clampPoint = null!, elements = null!;
    Vector2 clampRest;
    Stages<Fetch> fetch;

    /// <summary>The sample that is being fetched, and the copy of one that the clamp holds.</summary>
    Node? touchElement, clampElement;

    /// <summary>Counted from 1, the sample in the clamp, or 0.</summary>
    int selectElementIndex { get => archiveData.state; set => archiveData.state = value; }

    /// <summary>The samples that were fetched, counted from 0.</summary>
    List<int> useIndexs => archiveData.intList ??= [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (clamp, clampPoint, elements) = (Child("Clamp"), Child("Clamp/Point"), Child("Elements"));
        clampRest = clamp.LocalPosition.XY;
        foreach (var sample in elements.Children) OnTap(sample, () => SendFor(sample));
        InitElectricity();
        foreach (var index in useIndexs) elements.Children.ElementAtOrDefault(index).SetObjectActive(false);
        selectElementIndex = CheckedIndex(selectElementIndex, elements.Children.Count + 1);
        if (selectElementIndex == 0) return;
        Hold(elements.Children[selectElementIndex - 1]);
        clampElement.SetLocalXY(0, 0);
        SetJaws(GripAngle);
    }

    public override void LateTick()
    {
        base.LateTick();
        StepElectricity();
        if (touchElement != null) StepFetch(touchElement);
    }

    void SendFor(Node sample)
    {
        if (touchElement != null || clampElement != null) return;
        touchElement = sample;
        Begin(Fetch.Go, AudioConst.ELEMENT_CREATOR_1);
    }

    void StepFetch(Node sample)
    {
        switch (fetch.Step())
        {
            case Fetch.Go when MoveClamp(sample.LocalPosition.X):
                fetch.Go(Fetch.Wait);
                break;
            case Fetch.Wait when fetch.Time >= 0.5f:
                Begin(Fetch.Lower, AudioConst.ELEMENT_CREATOR_2);
                break;
            case Fetch.Lower:
                clamp.SetLocalY(clampRest.Y - Reach * fetch.Progress(seconds: 1));
                if (fetch.Time >= 1) fetch.Go(Fetch.Settle);
                break;
            case Fetch.Settle when fetch.Time >= 0.5f:
                Begin(Fetch.Grip, AudioConst.ELEMENT_CREATOR_1);
                break;
            case Fetch.Grip:
                SetJaws(GripAngle * fetch.Progress(seconds: 0.5f));
                if (fetch.Time < 0.5f) break;
                fetch.Go(Fetch.Draw);
                Take(sample);
                break;
            case Fetch.Draw:
                clampElement.SetLocalXY(MathUtil.Toward(clampElement!.LocalPosition.XY, default, SampleSpeed * Clock.FrameTime));
                if (fetch.Time >= 0.5f) Begin(Fetch.Lift, AudioConst.ELEMENT_CREATOR_2);
                break;
            case Fetch.Lift:
                clamp.SetLocalY(clampRest.Y - Reach * (1 - fetch.Progress(seconds: 1)));
                if (fetch.Time >= 1) Begin(Fetch.Return, AudioConst.ELEMENT_CREATOR_1);
                break;
            case Fetch.Return when MoveClamp(clampRest.X):
                fetch.Go(Fetch.Rest);
                touchElement = null;
                break;
        }
    }

    void Begin(Fetch stage, string sound)
    {
        fetch.Go(stage);
        Sound(sound);
    }

    /// <summary>One frame's way to the side. True once it is there.</summary>
    bool MoveClamp(float x)
    {
        clamp.SetLocalX(MathUtil.Toward(clamp.LocalPosition.X, x, ClampSpeed * Clock.FrameTime));
        return clamp.LocalPosition.X == x;
    }

    void SetJaws(float angle)
    {
        Child("Clamp/Left").SetLocalRotationZ(angle);
        Child("Clamp/Right").SetLocalRotationZ(-angle);
    }

    void Take(Node sample)
    {
        selectElementIndex = sample.SiblingIndex + 1;
        useIndexs.Add(sample.SiblingIndex);
        Hold(sample);
    }

    /// <summary>Shows a copy of it in the clamp, where it is now, and hides the sample itself.</summary>
    void Hold(Node sample)
    {
        clampElement = sample.Copy(clampPoint);
        clampElement.SetLocalScale(1);
        clampElement.Position = sample.Position;
        clampElement.SetLocalZ(0);
        clampElement.Active = true;
        sample.Active = false;
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item is ElectricMachineItem) item.SetAllCollidersEnabled(false);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item is ElectricMachineItem) item.SetAllCollidersEnabled(true);
    }
}
