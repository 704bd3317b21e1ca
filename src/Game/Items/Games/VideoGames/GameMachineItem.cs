/*
 * Holds two independent saved switches, the lid and the screen. Taps, the remote and the coming or
 * going of a disc change them or what the machine holds, and then CheckDiscVisible and
 * CheckDisplayer bring the nodes into line. The lid decides whether the disc shows, and the disc
 * decides which of the two displays is seen and whether the tune plays. The page reached isn't
 * saved.
 */
namespace Brambletown.Game;

/// <summary>
/// A game console: a tap on its box opens and shuts the lid over a disc, one on its screen switches that on. Without a disc it
/// plays its own tune. With one, further taps leaf through the pages in "Displayer/1", all but the last, and then switch it off.
/// </summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE), Saves(AttributeName.STATE, AttributeName.INT_PARAM_1), Silent(Hook.PlayClickSound | Hook.DragSound)]
[Needs("Model/Open", "Model/Close", "Model/Displayer/0", "Model/Displayer/1", "Model/DisplayerCheck", "Model/BoxCheck")]
public class GameMachineItem : BaseItem, IRemoteTarget
{
    public enum State { Close, Open }

    Node open = null!, close = null!, displayer = null!, pages = null!;
    int curDisplayerIndex;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public bool isShowDisplayer { get => archiveData.intParam1 == 1; private set => archiveData.intParam1 = value ? 1 : 0; }

    bool HasDisc => childItems.Count > 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (open, close, displayer, pages) = (Child("Open"), Child("Close"), Child("Displayer"), Child("Displayer/1"));
        // The open lid's own "Front" takes over as the mask; if there is none, the present mask
        // stays.
        frontMask = open.Find("Front") ?? frontMask;
        OnTap("DisplayerCheck", ChangeDisplayerVisible);
        OnTap("BoxCheck", () => SetState(state == State.Open ? State.Close : State.Open));
        SetState(state);
        CheckDisplayer();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (ButtonAt(touchEventData) != null) Sound(AudioConst.BTN_1);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        // The caller's index is replaced by -1, and a refused item changes nothing here.
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        CheckDisplayer();
        CheckDiscVisible();
        if (!updatePosition) PlayClickSound();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        // The base goes first, so that CheckDisplayer counts what is left in the machine.
        base.ReleaseAttachItem(item);
        CheckDisplayer();
        CheckDiscVisible();
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        // A press on the remote does the same as a tap on the screen, leafing included; other
        // signals are left alone.
        if (call.Signal != Remote.Press) return RemoteAnswer.Ignored;
        ChangeDisplayerVisible();
        return RemoteAnswer.Done;
    }

    public void ChangeDisplayerVisible()
    {
        if (isShowDisplayer && HasDisc && pages.ChildCount > 0)
        {
            // With four pages and the index at 0, two taps show pages 1 and 2. The third reaches
            // 3, the last, so it switches the screen off instead and sets -1, from which the next
            // leafing shows page 0.
            if (++curDisplayerIndex < pages.ChildCount - 1)
            {
                ShowOnly(pages, curDisplayerIndex);
                return;
            }
            curDisplayerIndex = -1;
        }
        isShowDisplayer = !isShowDisplayer;
        CheckDisplayer();
    }

    void SetState(State val)
    {
        state = val;
        ShowEither(val == State.Open, open, close);
        CheckDiscVisible();
    }

    void CheckDiscVisible()
    {
        SetChildsVisible(state == State.Open);
        // Follows the lid together with the disc's visibility, so a shut machine offers no
        // platform.
        SetPlatformColliderEnable(state == State.Open);
    }

    void CheckDisplayer()
    {
        displayer.Active = isShowDisplayer;
        ShowOnly(displayer, HasDisc ? 1 : 0);
        // The tune needs the screen on and no disc, so putting one in silences it and taking it
        // out brings it back.
        Hum(itemData.dragSound, on: isShowDisplayer && !HasDisc);
    }
}
