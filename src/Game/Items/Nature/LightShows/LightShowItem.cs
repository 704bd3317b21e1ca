namespace Brambletown.Game;

/// <summary>Lights that a tap starts and stops. They only move their own pictures, and add nothing to the light of the place.</summary>
[Saves(AttributeName.STATE)]
public abstract class LightShowItem : BaseItem
{
    public bool isPlayAnim => archiveData.state == 1;

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        IsPlayAnim(!isPlayAnim);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>Starts or stops the show. Only a change does anything.</summary>
    public void IsPlayAnim(bool val)
    {
        if (val == isPlayAnim) return;
        archiveData.state = val ? 1 : 0;
        ShowState();
    }

    /// <summary>Begins or ends the show, as <see cref="isPlayAnim"/> says. Each class calls it once it has found its nodes.</summary>
    protected abstract void ShowState();

    /// <summary>Lets a flip-book go round while the show is on, and pauses it on its frame otherwise.</summary>
    protected void PlayAlong(FrameAnimation anim)
    {
        if (isPlayAnim) anim.ContinueLooping();
        else anim.Stop();
    }
}
