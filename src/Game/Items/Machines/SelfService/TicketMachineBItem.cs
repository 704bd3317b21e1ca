namespace Brambletown.Game;

/// <summary>
/// A ticket machine with a screen: a tap there shows the next of three pictures, which gives way to the usual one after four
/// seconds. Its button prints a ticket.
/// </summary>
[ScriptType(ItemScriptTypeConst.TICKET_MACHINE_B)]
[Needs("Model/0", "Model/1", "Model/2", "Model/Default", "Model/Displayer", "Model/Btn/Down")]
public class TicketMachineBItem : SelfServiceItem
{
    const float MaxTimer = 4;
    const int ImageCount = 3;

    Countdown image;
    int curIdx;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsPress("Btn");
        OnTap("Btn", Print);
        OnTap("Displayer", () =>
        {
            Sound(AudioConst.BTN_1);
            ShowNext();
        });
        ShowDefault();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (image.Ends()) ShowDefault();
    }

    void Print()
    {
        Sound(AudioConst.BTN_1);
        if (!image.IsRunning) ShowNext();
        Serve();
    }

    void ShowNext()
    {
        Show(curIdx);
        curIdx = (curIdx + 1) % ImageCount;
        image.Start(MaxTimer);
    }

    void ShowDefault()
    {
        Show(-1);
        curIdx = 0;
    }

    /// <summary>An index that no picture has is the usual one.</summary>
    void Show(int index)
    {
        for (var i = 0; i < ImageCount; i++) Child($"{i}").Active = i == index;
        Child("Default").Active = index < 0;
    }
}
