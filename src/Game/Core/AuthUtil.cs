namespace Brambletown.Game;

public static class AuthUtil
{
    /// <summary>Asks for the microphone. If the player has said no for good, a dialog shows where to change that.</summary>
    public static void RequestUserPermission()
    {
        var answer = ServiceCall.Ask("The question for the microphone", Engine.Services.Current.Settings.AskForMicrophone, Permission.RefusedForNow);
        if (answer == Permission.Refused)
            GlobalEventSystem.Fire(new(GameEvent.OC_TIPS_VIEW, new object[] { true, 4 }));
    }
}
