namespace Brambletown.Game;

/// <summary>
/// A tap plays its flip-book, and then one of its <c>createIds</c> drops out. Two digits say how many more it may make; they
/// change only when it makes one.
/// </summary>
[ScriptType(ItemScriptTypeConst.NOODLE_MACHINE)]
[Needs("Model/Num/0", "Model/Num/1", "Model/BtnDown", "Model/Anim", "Model/CreatePoint")]
public class NoodleMachineItem : BaseItem
{
    const double EffectGap = 0.005;

    Digits num = null!;
    FrameAnimation anim = null!;
    bool isWaitCreate;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        num = DigitsOn("Num");
        ShowWhilePressed(Child("BtnDown"));
        anim = Child<FrameAnimation>("Anim");
        UpdateNum();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!IsBelowLimit) Sound(AudioConst.ERROR);
        else if (!isWaitCreate)
        {
            anim.Play(isLoop: false);
            isWaitCreate = true;
            Sound(AudioConst.BTN_1);
        }
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isWaitCreate || anim.isPlaying) return;
        isWaitCreate = false;
        CreateNoodle();
        UpdateNum();
    }

    void CreateNoodle()
    {
        if (Make() is not { } noodles) return;
        noodles.DropDown(noodles.GetPosition().XY);
        noodles.ShowChange(0, 0, EffectGap);
    }

    void UpdateNum() => num.Show(Math.Clamp(itemData.createAmount - archiveData.createIndexs.Count, 0, 99));
}
