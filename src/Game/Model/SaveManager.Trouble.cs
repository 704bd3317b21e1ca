namespace Brambletown.Game;

// What can be wrong with the player's folder. It is found out before anything is written, and told before anybody plays.
public sealed partial class SaveManager
{
    enum Trouble { None, RunsAlready, CantOpen, CantKeep, CantSave, WorldLost }

    Trouble trouble;

    /// <summary>Tells the player what is wrong, if anything is. The texts have to be there.</summary>
    public void TellTrouble()
    {
        if (trouble == Trouble.None) return;
        var texts = TextConst.txtData;
        var (type, text) = trouble switch
        {
            Trouble.RunsAlready => (MessageView.Type.QuitWithText, texts.msgRunsAlready),
            Trouble.CantOpen => (MessageView.Type.QuitWithText, texts.msgCantOpen),
            Trouble.CantKeep => (MessageView.Type.QuitWithText, texts.msgCantSave),
            Trouble.CantSave => (MessageView.Type.Notice, texts.msgCantSave),
            _ => (MessageView.Type.Notice, texts.msg4),
        };
        if (type == MessageView.Type.Notice) trouble = Trouble.None;
        GlobalEventSystem.Fire(new(GameEvent.OC_MESSAGE_VIEW, new object[] { true, (int)type, text }));
    }

    bool HasGivenUp => trouble is Trouble.RunsAlready or Trouble.CantOpen or Trouble.CantKeep;

    void TakeFolder()
    {
        if (!Files.Player.TryLock()) GiveUp(Trouble.RunsAlready);
        else if (ReadArchives() != null && !Files.Player.CanBeWritten()) trouble = Trouble.CantSave;
    }

    /// <summary>Playing on would harm a town that may be sound. So nothing is touched any more, and the game ends with its message.</summary>
    void GiveUp(Trouble why)
    {
        trouble = why;
        Files.Player.Seal();
    }
}
