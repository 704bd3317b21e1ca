namespace Brambletown.Game;

/// <summary>A sprite that fades in, travels along a path, fades out and is destroyed. Each fade takes a second.</summary>
public sealed class MoveAnimAObject : Component
{
    enum Stage { Rest, FadeIn, Travel, FadeOut }

    const float Speed = 1;

    List<Vector3> points = [];
    SpriteRenderer? spriteRender;
    Stage stage;
    int curPointIndex;
    float curAlpha;

    public override void OnCreate() => spriteRender = Node.GetComponent<SpriteRenderer>();

    /// <summary>Local places, at the depth 0.</summary>
    public void SetPoints(List<Vector3> points) => this.points = points;

    /// <summary>From the first point, also if it is on its way. It needs a sprite and two points.</summary>
    public void PlayAnim()
    {
        if (points.Count <= 1 || spriteRender == null) return;
        (stage, curPointIndex) = (Stage.FadeIn, 1);
        SetSpriteAlpha(0);
        Node.LocalPosition = points[0];
    }

    public void DestroySelf() => Node.Destroy();

    public override void LateTick()
    {
        switch (stage)
        {
            case Stage.FadeIn:
                SetSpriteAlpha(curAlpha + Clock.FrameTime);
                if (curAlpha >= 1) stage = Stage.Travel;
                break;
            case Stage.Travel:
                var goal = points[curPointIndex].XY;
                Node.LocalPosition = new(MathUtil.Toward(Node.LocalPosition.XY, goal, Speed * Clock.FrameTime));
                if (Node.LocalPosition.XY == goal && ++curPointIndex == points.Count) stage = Stage.FadeOut;
                break;
            case Stage.FadeOut:
                SetSpriteAlpha(curAlpha - Clock.FrameTime);
                if (curAlpha <= 0) DestroySelf();
                break;
        }
    }

    void SetSpriteAlpha(float alpha) => spriteRender.SetSpriteColor(Color.White.WithAlpha(curAlpha = alpha));
}
