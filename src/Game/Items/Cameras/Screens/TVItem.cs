namespace Brambletown.Game;

/// <summary>A television. Each tap on it, or on its remote control, changes the channel.</summary>
[ScriptType(ItemScriptTypeConst.TV)]
public class TVItem : PictureScreenItem, IRemoteTarget
{
    /// <summary>The next channel, without the click of the button.</summary>
    public void ChangeDisplayer() => SetDisplay(index + 1);

    /// <summary>For machines that go by what is on.</summary>
    public int GetDisPlayIdx() => index;

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Press) return RemoteAnswer.Ignored;
        ChangeDisplayer();
        return RemoteAnswer.Done;
    }
}
