/*
 * Drives a flip-book and a set of tinted sprites from one saved on/off state. Init and each change
 * of that state run ShowState, which resets the colours. While the show is on, LateTick hands one
 * shared progress to the lights, so they change colour together.
 */
namespace Brambletown.Game;

/// <summary>A ball that turns ("Anim") while the white children of "Light" fade through five colours.</summary>
[ScriptType(ItemScriptTypeConst.BALL_LAMP), Needs("Model/Anim", "Model/Light")]
public class BallLampItem : LightShowItem
{
    const float FadeTime = 0.5f;

    FrameAnimation lampAnim = null!;
    Node lightTrans = null!;
    BallLampLight[] lights = [];
    float animTimer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lampAnim = Child<FrameAnimation>("Anim");
        lightTrans = Child("Light");
        lights = [.. lightTrans.GetChildren().Select(node => new BallLampLight(node.GetComponent<SpriteRenderer>()))];
        ShowState();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        animTimer += Clock.FrameTime / FadeTime;
        foreach (var light in lights) light.Update(animTimer);
        // Wraps only after the loop, as a light moves on when it sees 1 or more. A frame of 0.1 s
        // adds 0.2: 0.9 becomes 1.1, the lights step, and 0.1 carries into the next fade.
        animTimer %= 1;
    }

    protected override void ShowState()
    {
        animTimer = 0;
        PlayAlong(lampAnim);
        lightTrans.Active = isPlayAnim;
        // The first five lights each start on a colour of their own; from the sixth on, they start
        // on the first colour.
        for (var i = 0; i < lights.Length; i++) lights[i].SetColorIndex(i);
    }

    /// <summary>One light, on its way from one colour to the next.</summary>
    sealed class BallLampLight(SpriteRenderer? light)
    {
        static readonly Color[] colors =
        [
            Color.FromBytes(255, 107, 107), Color.FromBytes(107, 255, 132), Color.FromBytes(255, 239, 107),
            Color.FromBytes(66, 200, 255), Color.FromBytes(245, 77, 255),
        ];

        int curColorIndex;

        /// <summary>Beyond the last colour comes the first.</summary>
        public void SetColorIndex(int index)
        {
            curColorIndex = index < colors.Length ? index : 0;
            light.SetSpriteColor(colors[curColorIndex]);
        }

        public void Update(float progress)
        {
            if (progress >= 1) SetColorIndex(curColorIndex + 1);
            else light.SetSpriteColor(Color.Lerp(colors[curColorIndex], colors[(curColorIndex + 1) % colors.Length], progress));
        }
    }
}
