namespace Brambletown.Game;

public static class AuthUtil
{
    /// <summary>
    /// Asks for the microphone and says whether it may be used. If the player has said no for good, a dialog shows where to change
    /// that.
    /// </summary>
    public static bool RequestUserPermission()
    {
        var answer = ServiceCall.Ask("The question for the microphone", Engine.Services.Current.Settings.AskForMicrophone, Permission.RefusedForNow);
        if (answer == Permission.Refused)
            GlobalEventSystem.Fire(new(GameEvent.OC_TIPS_VIEW, new object[] { true, 4 }));
        return answer == Permission.Granted;
    }
}
