namespace Brambletown.Game;

// What can be wrong with the player's folder. It is found out before anything is written, and told before anybody plays.
public sealed partial class SaveManager
{
    enum Trouble { None, RunsAlready, CantOpen, CantKeep, CantSave }

    Trouble trouble;

    /// <summary>There was a world, and a new one begins. A full disk may come on top of that.</summary>
    bool isWorldLost;

    /// <summary>Tells the player the next thing that is wrong, if anything is. The texts have to be there.</summary>
    public void TellTrouble()
    {
        if (HasGivenUp)
        {
            Tell(MessageView.Type.QuitWithText, trouble switch
            {
                Trouble.RunsAlready => TextConst.txtData.msgRunsAlready,
                Trouble.CantOpen => TextConst.txtData.msgCantOpen,
                _ => TextConst.txtData.msgCantSave,
            });
        }
        else if (isWorldLost)
        {
            isWorldLost = false;
            Tell(MessageView.Type.Notice, TextConst.txtData.msg4);
        }
        else if (trouble == Trouble.CantSave)
        {
            trouble = Trouble.None;
            Tell(MessageView.Type.Notice, TextConst.txtData.msgCantSave);
        }
    }

    static void Tell(MessageView.Type type, string text) =>
        GlobalEventSystem.Fire(new(GameEvent.OC_MESSAGE_VIEW, new object[] { true, (int)type, text }));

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
