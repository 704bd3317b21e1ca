/*
 * Ends the game through the client on the confirming button, or closes itself through the scene
 * controller on cancel.
 */
namespace Brambletown.Game;

/// <summary>Asks whether the game shall end.</summary>
public sealed class QuitView(SceneController clr) : BaseView
{
    protected override int Order => 10;

    protected override void OnLoaded()
    {
        GetChild("Content/BtnConfirm").MakeButton(Client.Instance.QuitGame);
        GetChild("Content/BtnCancel").MakeButton(() => clr.OCQuitView(false));
    }
}
