namespace Brambletown.Game;

/// <summary>A phone that opens a little further with each tap. The time is on its lid, and on its screen when it is open.</summary>
[ScriptType(ItemScriptTypeConst.FLIP_PHONE_ITEM)]
[Needs("Model/Childs/0/Clock/Hour", "Model/Childs/0/Clock/Minute", "Model/Childs/2/Clock/Hour", "Model/Childs/2/Clock/Minute")]
public class FlipPhoneItem : ClickChangerJItem
{
    ClockFace lid = null!, screen = null!;
    Metronome timer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        StaysReadable(model);
        (lid, screen) = (ClockOn("Childs/0/Clock"), ClockOn("Childs/2/Clock"));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!timer.Every(1)) return;
        lid.ShowNow();
        screen.ShowNow();
    }
}
