namespace Brambletown.Game;

/// <summary>
/// A painted cloth that a rope changes: it rises, and the next design of the model's sprites hangs behind it. The row's dragSound is
/// the sound of that.
/// </summary>
[ScriptType(ItemScriptTypeConst.STAGE_CURTAIN), Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/FrontCurtain", "Model/BackCurtain")]
public class StageCurtainItem : BaseItem, IRemoteTarget
{
    const float RiseHeight = 6, RiseTime = 1 / 0.3f;

    SpriteAssets spriteAssets = null!;
    SpriteRenderer frontCurtain = null!, backCurtain = null!;
    Countdown rise;

    public int curtainIndex => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        spriteAssets = Child<SpriteAssets>("");
        (frontCurtain, backCurtain) = (Child<SpriteRenderer>("FrontCurtain"), Child<SpriteRenderer>("BackCurtain"));
        archiveData.state = CheckedIndex(data.state, spriteAssets.GetSpriteCount());
        frontCurtain.Sprite = spriteAssets.GetSprite(curtainIndex);
        ShowRise();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!rise.IsRunning) return;
        if (rise.Ends())
        {
            frontCurtain.Sprite = backCurtain.Sprite;
            StopDragSound();
        }
        ShowRise();
    }

    public bool CanChange() => !rise.IsRunning;

    public void ChangeCurtain()
    {
        if (!CanChange()) return;
        archiveData.state = curtainIndex + 1 < spriteAssets.GetSpriteCount() ? curtainIndex + 1 : 0;
        backCurtain.Sprite = spriteAssets.GetSprite(curtainIndex);
        rise.Start(RiseTime);
        PlayDragSound();
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Pull) return RemoteAnswer.Ignored;
        if (!CanChange()) return RemoteAnswer.Refused;
        ChangeCurtain();
        return RemoteAnswer.Done;
    }

    /// <summary>At rest the back cloth is covered, and too large to be painted for nothing.</summary>
    void ShowRise()
    {
        frontCurtain.Node.SetLocalY(rise.IsRunning ? RiseHeight * rise.Progress : 0);
        backCurtain.Node.Active = rise.IsRunning;
    }
}
