namespace Brambletown.Game;

/// <summary>
/// A machine for masks. Each button in "Btns" leafs through the pictures of one part, which its "Icon" shows. "BtnConfirm" makes the
/// <see cref="ComponentMaskItem"/> that they add up to: a lamp runs for three seconds, and then a conveyor carries the mask out.
/// </summary>
[Saves(AttributeName.INT_LIST), Needs("Model/Lamp", "Model/BtnConfirm", "Model/Btns", "Model/Back/Conveyor", "Model/CreatePoint")]
public class MaskMakerItem : BaseItem
{
    public enum Anim { None, Lamp, Conveyor }

    const string LampSound = "sound_mask_maker_1", ConveyorSound = "sound_mask_maker_2";
    const float LampTime = 3, ConveyorTime = 3;

    /// <summary>Lengths of the conveyor in a second.</summary>
    const float ConveyorSpeed = 0.25f;

    /// <summary>The conveyor takes nothing further than that, seen from the platform.</summary>
    const float MaxX = 4.7f;

    Node btnConfirm = null!;
    Node[] icons = [];
    FrameAnimation lampAnim = null!;
    SlatBelt conveyor = null!;
    Stages<Anim> work;

    public Anim anim => work.Now;

    /// <summary>Which picture each button shows.</summary>
    public List<int> optionIndexs => archiveData.intList!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (lampAnim, btnConfirm) = (Child<FrameAnimation>("Lamp"), Child("BtnConfirm"));
        OnPress(btnConfirm, Confirm, onRelease: () => btnConfirm.SetBtnState(false));
        conveyor = new(Child("Back/Conveyor"), MaxX);

        var btns = Child("Btns").Children;
        icons = [.. btns.Select(button => Child($"Btns/{button.Name}/Icon"))];
        if (data.intList?.Count != icons.Length) data.intList = [.. new int[icons.Length]];
        foreach (var (option, button) in btns.Index())
        {
            SetIcon(option, optionIndexs[option]);
            OnPress(button, () =>
            {
                SetIcon(option, optionIndexs[option] + 1);
                Sound(AudioConst.BTN_1);
            });
        }
    }

    /// <summary>It can't be touched while it works.</summary>
    public override void TouchDown(TouchEventData touchEventData)
    {
        if (anim == Anim.None) base.TouchDown(touchEventData);
    }

    /// <summary>After the last picture comes the first.</summary>
    public void SetIcon(int option, int index)
    {
        var count = icons[option].GetComponent<SpriteAssets>()?.GetSpriteCount() ?? 0;
        optionIndexs[option] = index >= 0 && index < count ? index : 0;
        ComponentMaskItem.ShowPicture(icons[option], optionIndexs[option]);
    }

    void Confirm()
    {
        if (!CreateMask())
        {
            Sound(AudioConst.ERROR);
            return;
        }
        btnConfirm.SetBtnState(true);
        Sound(AudioConst.BTN_1);
        lampAnim.Play(isLoop: false);
        PlayAudio(LampSound, isLoop: false);
        work.Go(Anim.Lamp);
    }

    /// <returns>False at the limit, or if it can't be made.</returns>
    bool CreateMask()
    {
        if (Make(id: itemData.createIds?.FirstOrDefault()) is not { } mask) return false;
        AttachProduct(mask);
        depthSystem.SortBaseNode();
        (mask as ComponentMaskItem)?.InitMask(Chosen(0), Chosen(1), Chosen(2), Chosen(3));
        return true;

        int Chosen(int option) => optionIndexs.ElementAtOrDefault(option);
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (work.Step())
        {
            case Anim.Lamp when work.Time >= LampTime:
                lampAnim.Rewind();
                PlayAudio(ConveyorSound, isLoop: false);
                work.Go(Anim.Conveyor);
                break;
            case Anim.Conveyor:
                conveyor.Carry(conveyor.Length * ConveyorSpeed * Clock.FrameTime, childItems);
                if (work.Time >= ConveyorTime) work.Go(Anim.None);
                break;
        }
    }
}
