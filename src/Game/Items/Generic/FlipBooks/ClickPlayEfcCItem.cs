namespace Brambletown.Game;

/// <summary>
/// A peacock that shows a number. A tap opens it and unfolds the flip-book "Anim". Then a tap on "Num" shows the next number of
/// "scriptParams", one on the flip-book lets that go to and fro or hold still, and one anywhere else closes it.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_EFC_C), Saves(AttributeName.STATE), Silent(Hook.DragSound | Hook.DragEffect)]
[Needs("Model/OpenState/Num/0", "Model/OpenState/Num/1")]
public class ClickPlayEfcCItem : BaseItem
{
    public enum State { Close, Open, AnimLoop }

    /// <summary>The record has one decimal place for the index.</summary>
    const int MostNumbers = 10;

    Node openStateTrans = null!, num = null!;
    Node? closeStateTrans;
    Digits digits = null!;
    FrameAnimation? frameAnimation;
    int[] nums = [];
    int curNumIdx;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (openStateTrans, closeStateTrans) = (Child("OpenState"), model?.Find("CloseState"));
        digits = DigitsOn(num = Button("OpenState/Num"));
        if (model?.Find("Anim") is { } anim) frameAnimation = Button(anim).GetComponent<FrameAnimation>();
        nums = [.. Params.Ints().Take(MostNumbers)];
        if (nums is [])
        {
            LogBadData("scriptParams should list its numbers", text: "配置错误1");
            nums = [0];
        }
        var saved = Math.Max(data.state - 100, 0);
        curNumIdx = CheckedIndex(saved % 10, nums.Length);
        SetState(CheckedIndex(saved / 10, (int)State.AnimLoop + 1));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        var hit = ButtonAt(touchEventData);
        if (state == State.Close) Choose(State.Open);
        else if (hit == null) Choose(State.Close);
        else if (hit == frameAnimation?.Node) Choose(state == State.Open ? State.AnimLoop : State.Open);
        else if (hit == num)
        {
            curNumIdx = (curNumIdx + 1) % nums.Length;
            ShowAndRemember();
            Sound(AudioConst.DI);
        }
    }

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (layer == GameConst.LAYER_STORAGE_BOX) SetState((int)State.Close);
    }

    public void SetState(int val)
    {
        state = (State)val;
        var isOpen = state != State.Close;
        ShowEither(isOpen, openStateTrans, closeStateTrans);
        if (frameAnimation != null) Steer(frameAnimation);
        RunDragEffect(isOpen);
        Hum(itemData.dragSound, isOpen);
        ShowAndRemember();
    }

    public void SetNumber(int number) => digits.Show(number);

    void Choose(State next)
    {
        SetState((int)next);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>Always from the frame that is seen, so nothing jumps.</summary>
    void Steer(FrameAnimation book)
    {
        book.isLoop = book.isLoopReversed = state == State.AnimLoop;
        if (state == State.Close) book.PlayReversed();
        else if (state == State.Open) book.Play(book.curFrame, isLoop: false, time: 0);
        else book.Continue();
    }

    void ShowAndRemember()
    {
        SetNumber(nums[curNumIdx]);
        archiveData.state = 100 + 10 * (int)state + curNumIdx;
    }
}
