namespace Brambletown.Game;

/// <summary>Somebody runs across the screen, and behind them things pop up. Then, or at a touch, comes the title. The game itself begins without it.</summary>
public sealed class SplashView(SceneController clr) : BaseView
{
    /// <summary>The way from "LeftPoint" to "RightPoint" has so many steps. At the end of these something pops up.</summary>
    const int STEP_NUM = 9, FirstPoint = 3, LastPoint = 6;

    /// <summary>In units of the world: it begins and ends so far outside.</summary>
    const float Outside = 5;

    const float RunTime = 5.5f;

    Node? icon;
    Node[] points = [];
    float startX, endX, progress;
    int stepsDone;

    public override void LateUpdate(float time)
    {
        progress += time / RunTime;
        var x = float.Lerp(startX - Outside, endX + Outside, progress);
        icon.SetX(x);
        while (stepsDone < STEP_NUM && x >= StepX(stepsDone + 1)) PassStep(++stepsDone);
        if (progress >= 1) clr.OnSplashViewClose();
    }

    protected override void OnLoaded()
    {
        icon = GetChild("Icon");
        points = GetChild("Points")?.GetChildren() ?? [];
        (startX, endX) = (Part("LeftPoint").Position.X, Part("RightPoint").Position.X);
        icon.SetX(startX - Outside);
        // The title takes this screen away at once, so it is asked for only once.
        GetChild("CloseMask").On(PointerKind.Press, clr.OnSplashViewClose);
        StartLogic();
    }

    float StepX(int step) => float.Lerp(startX, endX, (float)step / STEP_NUM);

    void PassStep(int step)
    {
        var index = step - FirstPoint;
        if (step > LastPoint || index < 0 || index >= points.Length) return;
        var point = points[index];
        point.SetXY(StepX(step), icon!.Position.Y);
        point.Active = true;
        point.GetComponentInTree<SkeletalAnimation>()?.State?.SetAnimation(0, "Anim", loop: false);
        AudioManager.Instance.PlaySound(AudioConst.BUG_POINT_ + (index + 1));
    }
}
