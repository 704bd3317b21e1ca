/*
 * Tilts the head, slides the face and moves the hair. ChangeState clears the timer and offsets and
 * sets the tilt that belongs to the state. After that LateTick lets the hair flutter if wind
 * blows, and then either runs Look, in Default, or the motion of the state. Look follows the
 * targets that AddFaceOffsetX and AddFaceOffsetY collect; states without a motion simply keep
 * their tilt.
 */
namespace Brambletown.Game;

// The tilt of the head, and the face on it: brows, eyes, nose and mouth stay upright with the body and slide a little to
// where somebody is carried.
public sealed partial class Head
{
    /// <summary>
    /// Looking fully across tilts the head by 0.035 * 60 = 2.1 degrees.
    /// </summary>
    const float LOOK_ACROSS = 0.035f, LOOK_UP = 0.03f, LOOK_TILT = 60, LOOK_SPEED = 1 / 3f;

    public State state;

    float headAnimTimer;
    float curOffsetX, targetOffsetX, curOffsetY, targetOffsetY;

    /// <summary>By how much the face is turned further than the body.</summary>
    float offsetBENMXAngle;
    bool actionDir;

    bool isPlayBlowHairAnim;
    float blowHairScaleRange, blowHairAngleRange;

    public void ChangeState(State val)
    {
        // Asking for the running state again must not restart its timer. Yoga5 is the exception
        // once the character has turned, as its tilt changes between -20 and 20.
        if (val == state && (!HadDirAction(val) || actionDir == character.actionDir)) return;
        state = val;
        actionDir = character.actionDir;
        headAnimTimer = curOffsetX = targetOffsetX = curOffsetY = targetOffsetY = 0;
        // Has to be set before LookStraight, which turns the face by it.
        offsetBENMXAngle = val switch
        {
            State.SIT_RIGHT_A => 10,
            State.RightBendA or State.Yoga3 => -10,
            State.SIT_LEFT_A => 6,
            State.Yoga5 => actionDir ? -20 : 20,
            State.ACTION_A_2 => -6,
            State.ACTION_A_3 when character.type == CharacterItem.Type.Adult => actionDir ? -10 : 10,
            _ => 0,
        };
        SetHeadAngle(offsetBENMXAngle);
        // ACTION_3 and ACTION_4 may have left the hair up to 2 degrees aside.
        SetHairAngle(0);
        LookStraight();
    }

    /// <summary>Which way the head leans depends on where somebody looks.</summary>
    public static bool HadDirAction(State val) => val == State.Yoga5;

    public void LateTick()
    {
        // Comes first, so in ACTION_3 and ACTION_4 the hair angle set below wins over the flutter,
        // and only the changing size remains.
        if (isPlayBlowHairAnim) BlowHair();
        if (state == State.Default)
        {
            Look();
            return;
        }
        switch (state)
        {
            case State.SHAKE_LEFT: Shake(2); break;
            case State.SHAKE_RIGHT: Shake(-2); break;
            case State.ACTION_3 or State.ACTION_4:
                // Kept in a local because each call of Sway moves the timer on. At the peak the
                // head is at 4 degrees and the hair at -2.
                var sway = Sway(15);
                SetHairAngle(-2 * sway);
                face?.SetBENMX(0.01f * sway);
                SetHeadAngle(4 * sway);
                break;
            case State.ACTION_18: SetHeadAngle(-6 * Sway(3.5f)); break;
        }
    }

    /// <summary>Movement lets the face look where it goes.</summary>
    public void AddFaceOffsetX(float val) => targetOffsetX = Math.Clamp(targetOffsetX + val, -LOOK_ACROSS, LOOK_ACROSS);

    /// <summary>
    /// Calls add up until the limit: 0.02 twice gives 0.03. What is collected outside Default is
    /// dropped by the next change of state.
    /// </summary>
    public void AddFaceOffsetY(float val) => targetOffsetY = Math.Clamp(targetOffsetY + val, -LOOK_UP, LOOK_UP);

    /// <summary>Straight ahead at once, when somebody is let go.</summary>
    public void ResetOffsetAnim()
    {
        // In other states the tilt belongs to the pose, and setting it to 0 would undo it.
        if (state != State.Default) return;
        curOffsetX = targetOffsetX = curOffsetY = targetOffsetY = 0;
        SetHeadAngle(0);
        LookStraight();
    }

    public void PlayBlowHairAnim(float strength)
    {
        if (strength <= 0)
        {
            StopBlowHairAnim();
            return;
        }
        // Strength 2 gives sizes from 0.96 to 1.04 and angles from -4 to 4. Calling again while it
        // blows only replaces these ranges.
        isPlayBlowHairAnim = true;
        (blowHairScaleRange, blowHairAngleRange) = (0.02f * strength, 2 * strength);
    }

    public void StopBlowHairAnim()
    {
        // Without wind the hair is left alone, as its angle may come from the state's own motion.
        if (!isPlayBlowHairAnim) return;
        isPlayBlowHairAnim = false;
        SetHairScale(1);
        SetHairAngle(0);
    }

    public void SetHeadAngle(float angle) => transform.SetLocalRotationZ(angle);

    void LookStraight()
    {
        face?.SetBENMX(0);
        face?.SetBEY(0);
        AlignFace();
    }

    /// <summary>
    /// The body's rotation is added so that the face turns with it: 20 from Yoga5 on a body at 5
    /// gives 25. Without a body it counts as 0.
    /// </summary>
    void AlignFace() => face?.SetBENMAngle(offsetBENMXAngle + (body?.transform.Rotation ?? 0));

    void Look()
    {
        if (curOffsetX != targetOffsetX)
        {
            MathUtil.Lerp(ref curOffsetX, targetOffsetX, LOOK_SPEED);
            // A baby's face slides, but its head does not tilt.
            if (character.type != CharacterItem.Type.Baby) SetHeadAngle(curOffsetX * LOOK_TILT);
            face?.SetBENMX(curOffsetX);
            AlignFace();
        }
        if (curOffsetY == targetOffsetY) return;
        MathUtil.Lerp(ref curOffsetY, targetOffsetY, LOOK_SPEED);
        face?.SetBEY(curOffsetY);
    }

    /// <summary>Once to one side and back.</summary>
    void Shake(float angle)
    {
        var sway = Sway(4);
        // Half a round of the sine goes out to the angle and back to 0 in about 0.8 seconds;
        // stopping there leaves out the swing to the other side.
        if (headAnimTimer >= MathF.PI) ChangeState(State.Default);
        else SetHeadAngle(angle * sway);
    }

    float Sway(float speed)
    {
        // To be called once a frame, as a second call would double the speed.
        headAnimTimer += speed * Clock.FrameTime;
        return MathF.Sin(headAnimTimer);
    }

    /// <summary>It flutters: another size and angle in every frame.</summary>
    void BlowHair()
    {
        SetHairScale(1 + Chance.Range(-blowHairScaleRange, blowHairScaleRange));
        SetHairAngle(Chance.Range(-blowHairAngleRange, blowHairAngleRange));
    }

    void SetHairScale(float scale)
    {
        Scale(frontHair);
        Scale(backHair);

        void Scale(Hair? hair)
        {
            // Always from the original size, so that the random factors do not pile up over the
            // frames. A baby has no hair, hence the check.
            if (hair != null) hair.transform.LocalScale = hair.originalScale * scale;
        }
    }

    void SetHairAngle(float angle)
    {
        frontHair?.transform.SetLocalRotationZ(angle);
        backHair?.transform.SetLocalRotationZ(angle);
    }
}
