namespace Brambletown.Game;

// The button, its spark, and what becomes of a sample. A sample is named like its two products but for the last letter: "crystal1"
// turns into "crystal2" or "crystal3", which the row's createIds must list.
public partial class ElementCreatorItem
{
    const float SparkTime = 2;

    /// <summary>The spring rings at first by this share of its height, and by so much less at each swing; one lasts so many seconds.</summary>
    const float FirstSwing = 0.27f, LostPerSwing = 0.03f, SwingTime = 0.25f;

    Node spring = null!, cap = null!;
    float capHeight;
    Countdown spark, ringing;
    bool isPressed;

    void InitElectricity()
    {
        (spring, cap) = (Child("Front/BtnElectric/Spring"), Child("Front/BtnElectric/Sprite"));
        capHeight = cap.LocalPosition.Y;
        OnPress("Front/BtnElectric", Press, onRelease: LetGo);
    }

    void Press()
    {
        if (spark.IsRunning) return;
        isPressed = true;
        ringing.Stop();
        SetSpring(SwingEnd(-1));
        spark.Start(SparkTime);
        if (model?.Find("ElectriPoint") is { } point)
            Effect(itemData.effect, point.Position with { Z = clampPoint.Position.Z }, seconds: 2, nearer: 0.00005);
        Sound(AudioConst.ELECTRIC_1);
        Sound(AudioConst.BTN_1);
    }

    void LetGo()
    {
        if (isPressed) ringing.Start(SwingTime * (FirstSwing / LostPerSwing + 1));
        isPressed = false;
    }

    void StepElectricity()
    {
        if (ringing.IsRunning)
        {
            ringing.Ends();
            var swings = ringing.Elapsed / SwingTime;
            var swing = (int)swings;
            SetSpring(ringing.IsRunning ? float.Lerp(SwingEnd(swing - 1), SwingEnd(swing), swings - swing) : 1);
        }
        if (spark.Ends() && clampElement != null && touchElement == null) Transform(clampElement);
    }

    /// <summary>How high the spring is at the end of a swing. They go up and down in turn, from where the finger has held it.</summary>
    static float SwingEnd(int swing) => 1 + (swing % 2 == 0 ? 1 : -1) * (FirstSwing - swing * LostPerSwing);

    void SetSpring(float height)
    {
        spring.SetLocalScaleY(height);
        cap.SetLocalY(height * capHeight);
    }

    /// <summary>A sample that can't become anything stays in the clamp.</summary>
    void Transform(Node sample)
    {
        var (id, at) = ($"{sample.Name[..^1]}{Chance.Range(2, 4)}", sample.Position);
        if (Scene.Instance.CreateItem(id, at.X, at.Y) is not { } product)
        {
            LogBadData($"{id} can't be made: it has no row, or isn't among the createIds");
            return;
        }
        product.DropDown(Child("CheckPoint").Position.XY, isChosen: false);
        Sound(AudioConst.EXPLODE);
        Effect(EffectConst.EXPLODE_1, product.GetPosition(), seconds: 1, up: 0.1f);
        sample.Destroy();
        clampElement = null;
        selectElementIndex = 0;
        SetJaws(0);
    }
}
