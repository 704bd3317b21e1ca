namespace Brambletown.Game;

/// <summary>
/// A goldfish that leaps here and there: after each pause the flip-book "Anim" is shown for one play. "scriptParams" has the
/// least and the most of its x, of its y, of the pause and of its scale.
/// </summary>
[ScriptType(ItemScriptTypeConst.RANDOM_ANIM), Needs("Model/Anim")]
public class RandomAnimItem : BaseItem
{
    const int X = 0, Y = 2, Interval = 4, Scale = 6, Values = 8;

    FrameAnimation anim = null!;
    float[] ranges = new float[Values];
    Countdown waitTimer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = Child<FrameAnimation>("Anim");
        if (Params.Count == Values) ranges = Params.Numbers();
        else LogBadData("scriptParams should have eight numbers");
        RandInterval();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (waitTimer.Ends()) Appear();
        else if (!waitTimer.IsRunning && !anim.isPlaying)
        {
            anim.Node.Active = false;
            RandInterval();
        }
    }

    void Appear()
    {
        anim.Play(isLoop: false);
        anim.Node.Active = true;
        anim.Node.SetLocalScaleXY(Draw(Scale));
        anim.Node.SetLocalXY(Draw(X), Draw(Y));
    }

    void RandInterval() => waitTimer.Start(Draw(Interval));

    float Draw(int range) => Chance.Range(ranges[range], ranges[range + 1]);
}
