namespace Brambletown.Game;

/// <summary>A shadow theatre: "Btn0" lights the screen or puts it out, and "Btn1" to "Btn4" each bring on a puppet, or send it off again.</summary>
[ScriptType(ItemScriptTypeConst.SHADOW_PLAY), Saves(AttributeName.STATE)]
[Needs("Model/SpineBG", "Model/Spine1", "Model/Spine2", "Model/Spine3", "Model/Spine4")]
[Needs("Model/Btn0", "Model/Btn1", "Model/Btn2", "Model/Btn3", "Model/Btn4")]
public class ShadowPlayItem : BaseItem
{
    const string PlayBgName = "action1", EmptyBgName = "action2";
    const int Off = -1, Empty = 0, Puppets = 4;

    QvAnimation bgAnim = null!;
    (Node Button, QvAnimation Figure)[] puppets = [];
    bool isBgShow;

    /// <summary>-1 while the screen is dark, 0 while it is empty, or else the puppet's number.</summary>
    public int curIndex => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        bgAnim = new(Child("SpineBG"));
        puppets = [.. Enumerable.Range(1, Puppets).Select(number => (Child($"Btn{number}"), new QvAnimation(Child($"Spine{number}"))))];
        OnTap("Btn0", SwitchPower);
        foreach (var (at, puppet) in puppets.Index()) OnTap(puppet.Button, () => Choose(at + 1));
        Select(data.state < 0 ? Off : CheckedIndex(data.state, Puppets + 1));
        if (curIndex == Off) bgAnim.GotoFirstFrame(EmptyBgName);
        else ShowLit();
    }

    void SwitchPower()
    {
        isBgShow = !isBgShow;
        Select(isBgShow ? Empty : Off);
        if (isBgShow) bgAnim.Play(PlayBgName);
        else bgAnim.PlayReversed(EmptyBgName);
        Sound(AudioConst.BTN_1);
    }

    void Choose(int number)
    {
        Select(number == curIndex ? Empty : number);
        if (isBgShow || curIndex == Empty) ShowLit();
        else bgAnim.Play(PlayBgName, onComplete: ShowLit);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>Shows the choice on the buttons, and clears the screen.</summary>
    void Select(int index)
    {
        archiveData.state = index;
        foreach (var (at, (button, figure)) in puppets.Index())
        {
            button.SetBtnState(at + 1 == index);
            figure.SetObjectActive(false);
        }
    }

    void ShowLit()
    {
        isBgShow = true;
        bgAnim.GotoLastFrame(curIndex == Empty ? EmptyBgName : PlayBgName);
        if (curIndex == Empty) return;
        var curAnim = puppets[curIndex - 1].Figure;
        curAnim.SetObjectActive(true);
        curAnim.Play("action", isLoop: true);
    }
}
