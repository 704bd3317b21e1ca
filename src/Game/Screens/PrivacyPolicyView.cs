namespace Brambletown.Game;

/// <summary>What the game does with what it knows of its players: nothing, in pictures and in words.</summary>
public sealed class PrivacyPolicyView(SceneController clr) : BaseView
{
    /// <summary>0 if it has to be accepted before the game begins, 1 to read it again.</summary>
    public int type;

    protected override int Order => 10;

    protected override void OnLoaded()
    {
        if (GetChild("Content/Text")?.GetComponent<Label>() is { } label) label.Text = TextConst.txtData.privacyTxt;
        GetChild("Content/BtnConfirm").MakeButton(OnBtnConfirmClick);
        GetChild("Content/BtnCancel").MakeButton(Client.Instance.QuitGame);
    }

    void OnBtnConfirmClick()
    {
        if (type == 0) clr.OnPrivacyPolicyViewClose();
        else clr.OCPrivacyPolicyView(false);
    }
}
