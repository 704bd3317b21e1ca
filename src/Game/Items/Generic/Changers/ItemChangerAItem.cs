namespace Brambletown.Game;

/// <summary>
/// A control for several platforms, of which one is raised. A tap lowers that one and then raises the next, while the flip-book
/// "Anim" runs. <c>scriptParams</c>: "raised y,lowered y,id|id|...".
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/BtnDown", "Model/Anim")]
public class ItemChangerAItem : BaseItem
{
    /// <summary>In the first the platform that was up leaves, in the second the one that was down comes.</summary>
    public enum AnimStage { Static, Up, Down }

    const float StageTime = 2;

    float showY, hideY;
    string[] platformIds = [];
    List<BaseItem> platformList = [];
    BaseItem? oldPlatform, newPlatform;
    FrameAnimation anim = null!;
    Stages<AnimStage> change;

    bool IsChanging => change.Now != AnimStage.Static;

    public int curPlatformIndex => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Child("BtnDown").Active = false;
        ShowWhilePressed(Child("BtnDown"), when: () => !IsChanging);
        anim = Child<FrameAnimation>("Anim");
        (showY, hideY, platformIds) = (Params.Number(0), Params.Number(1), Params.Piece(2, '|').Texts());
    }

    public override void ResetState()
    {
        base.ResetState();
        platformList = [.. platformIds.Select(Partner<BaseItem>).OfType<BaseItem>()];
        SetPlatform(curPlatformIndex, needUpdate: true);
    }

    /// <summary>Only the current platform takes things. With <paramref name="needUpdate"/> all are at their heights at once.</summary>
    public void SetPlatform(int val, bool needUpdate)
    {
        if (platformList.Count == 0) return;
        archiveData.state = val < 0 ? platformList.Count - 1 : val < platformList.Count ? val : 0;
        for (var i = 0; i < platformList.Count; i++)
        {
            if (!platformList[i].IsAlive()) continue;
            platformList[i].SetAllCollidersEnabled(i == curPlatformIndex);
            if (needUpdate) SetHeight(platformList[i], raised: i == curPlatformIndex ? 1 : 0);
        }
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (IsChanging || platformList.Count == 0) return;
        oldPlatform = platformList[curPlatformIndex];
        SetPlatform(curPlatformIndex + 1, needUpdate: false);
        newPlatform = platformList[curPlatformIndex];
        Sound(AudioConst.BTN_1);
        Go(AnimStage.Up);
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (change.Step())
        {
            case AnimStage.Up:
                SetHeight(oldPlatform, raised: 1 - change.Progress(StageTime));
                if (change.Time >= StageTime) Go(AnimStage.Down);
                break;
            case AnimStage.Down:
                SetHeight(newPlatform, raised: change.Progress(StageTime));
                if (change.Time >= StageTime) Go(AnimStage.Static);
                break;
        }
    }

    void Go(AnimStage stage)
    {
        change.Go(stage);
        if (IsChanging) anim.Continue();
        else anim.Stop();
        Hum(itemData.dragSound, on: IsChanging);
    }

    void SetHeight(BaseItem? platform, float raised)
    {
        if (platform.IsAlive()) platform.model.SetLocalY(float.Lerp(hideY, showY, raised));
    }
}
