namespace Brambletown.Game;

// The colour of the skin, and a tint that a lamp gives it for a while.
public partial class CharacterItem
{
    /// <summary>How much of the tint comes or goes in a second.</summary>
    const float TintSpeed = 0.25f;

    public Color bodyColor;

    /// <summary>Black for a head that has the colour of the body.</summary>
    public Color headColor;

    /// <summary>The tint, how strong it is (up to 1), and how long it lasts before it fades.</summary>
    public Color curBodyColor = Color.Black;
    public float changeBodyColorProgress, changeBodyColorTimer;

    bool isOld;

    /// <summary>A mark on the head shows it.</summary>
    public bool IsOld
    {
        get => isOld;
        set
        {
            isOld = value;
            head?.SetDecoration(value ? 1 : 0);
        }
    }

    public virtual void InitBody(int id, Color color)
    {
        bodyColor = color;
        body?.SetBody(id, resPrefix);
        leftHand?.SetBody(id, resPrefix);
        rightHand?.SetBody(id, resPrefix);
        leftLeg?.SetBody(id, resPrefix);
        rightLeg?.SetBody(id, resPrefix);
        PaintBody();
    }

    public void SetBodyColor(Color color)
    {
        bodyColor = color;
        PaintBody();
        InitHeadColor();
    }

    /// <summary>Without the tint.</summary>
    public override Color GetBodyColor() => bodyColor;

    public Color GetCurBodyColor() => changeBodyColorProgress <= 0
        ? bodyColor : Color.Lerp(bodyColor, curBodyColor, MathF.Min(changeBodyColorProgress, 1));

    private protected void PaintBody()
    {
        var color = GetCurBodyColor();
        body?.SetColor(color);
        leftHand?.SetColor(color);
        rightHand?.SetColor(color);
        leftLeg?.SetColor(color);
        rightLeg?.SetColor(color);
    }

    public void InitHead(int id)
    {
        head?.SetHead(id, resPrefix);
        InitHeadColor();
    }

    /// <summary>Gives the head the colour that it has by itself.</summary>
    public void InitHeadColor() => head?.SetColor(OwnHeadColor);

    public void ChangeHeadColor(Color color)
    {
        if (color == headColor) return;
        headColor = color;
        InitHeadColor();
    }

    /// <summary>Reddens the head, for example, until <see cref="InitHeadColor"/> is called.</summary>
    public void TempChangeHeadColor(Color color, float amount) =>
        head?.SetColor(Color.Lerp(OwnHeadColor, color, Math.Clamp(amount, 0, 1)));

    Color OwnHeadColor => headColor.ToBytes() is (0, 0, 0, _) ? GetCurBodyColor() : headColor;

    public void SetChangeBodyColor(Color color)
    {
        curBodyColor = color;
        SetBodyColor(bodyColor);
    }

    public void SetChangeBodyColorTimer(float val) => changeBodyColorTimer = val;

    void LateTickChangeBodyColor()
    {
        if (changeBodyColorProgress <= 0) return;
        if (changeBodyColorTimer > 0)
        {
            changeBodyColorTimer = MathF.Max(changeBodyColorTimer - Clock.FrameTime, 0);
            return;
        }
        changeBodyColorProgress = MathF.Max(changeBodyColorProgress - TintSpeed * Clock.FrameTime, 0);
        SetBodyColor(bodyColor);
    }
}
