namespace Brambletown.Game;

/// <summary>A telescope that slides up its stand at one tap, and down at the next.</summary>
[Saves(AttributeName.STATE), Needs("Model/Pole")]
public class TelescopeBItem : BaseItem
{
    public enum State { Down, Up }

    const float difY = 0.4f, SlideTime = 1;

    Node pole = null!;
    float originalY, originalPoleY;
    Tween? slide;

    public State state { get => archiveData.state == (int)State.Up ? State.Up : State.Down; private set => archiveData.state = (int)value; }

    float Height => state == State.Up ? difY : 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pole = Child("Pole");
        (originalY, originalPoleY) = (model!.LocalPosition.Y, pole.LocalPosition.Y);
        SetTelescopeY(Height);
    }

    /// <summary>The stand is a part of it, but stays where it is.</summary>
    public void SetTelescopeY(float val)
    {
        model.SetLocalY(originalY + val);
        pole.SetLocalY(originalPoleY - val);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (slide?.IsRunning == true) return;
        var from = Height;
        state = state == State.Up ? State.Down : State.Up;
        slide = Tween.Number(Node, from, Height, SlideTime, SetTelescopeY, ease: Ease.Linear);
        Sound(AudioConst.TELESCOPE_1);
    }
}
