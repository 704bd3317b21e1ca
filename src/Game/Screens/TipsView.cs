namespace Brambletown.Game;

/// <summary>A notice with one button. So far only a refused microphone opens it; the button then leads to the settings of the machine.</summary>
public sealed class TipsView(SceneController clr) : BaseView
{
    public enum Type
    {
        /// <summary>What is lost with an account. Its button does nothing.</summary>
        Account = 1,
        /// <summary>A text from whoever says so, without a picture: [text, button].</summary>
        Message = 2,
        /// <summary>The same with a picture: [text, button, size of the letters, 1 if the button ends the game].</summary>
        PictureMessage = 3,
        Microphone = 4,
    }

    const string ACCOUNT_TXT = "注意：本游戏为单机游戏，一旦注销账号则存档都将消失无法恢复。", ACCOUNT_BTN = "确定";
    const string MIC_TXT = "需要开启[设置]-[权限]-[麦克风]，才可以使用录音功能，请前往设置", MIC_BTN = "前往";
    const string MIC_TXT_EN = "Please enable Settings/Permissions/Microphone to use record audio", MIC_BTN_EN = "GO";

    /// <summary>The button is never narrower, and has so much room beside its text.</summary>
    const float ShortestButton = 200, ButtonMargin = 50;

    /// <summary>Of a text without a picture.</summary>
    const float MessageWidth = 640;

    Type type;
    string msg = "", btnName = "";
    int fontSize = 28, funType;
    Label? txtTips;

    protected override int Order => 10;

    /// <summary>Before it is opened: what it says then stays.</summary>
    public void InitView(int type, object[]? parms)
    {
        this.type = (Type)type;
        if (parms is [string text, string button, ..]) (msg, btnName) = (text, button);
        if (parms is [_, _, int size, int function, ..]) (fontSize, funType) = (size, function);
    }

    public override void Destroy()
    {
        base.Destroy();
        AdsManager.Instance.IsPlayIntervalAd(true);
    }

    protected override void OnLoaded()
    {
        txtTips = GetChild("Content/TxtTips")?.GetComponent<Label>();
        GetChild("Content/BtnConfirm1").MakeButton(OnBtnConfirmClick, isSilent: true);
        GetChild("Content/BtnClose").MakeButton(Close);
        UpdateState();
    }

    void UpdateState()
    {
        switch (type)
        {
            case Type.Account:
                Say(ACCOUNT_TXT, ACCOUNT_BTN);
                break;
            case Type.Message:
                ShowIcon("");
                txtTips?.Box.Size = txtTips.Box.Size with { X = MessageWidth };
                txtTips?.Node.SetLocalX(0);
                txtTips?.Align = TextAlign.MiddleCenter;
                Say(msg, btnName);
                break;
            case Type.PictureMessage:
                ShowIcon("Icon1");
                Say(msg, btnName);
                break;
            case Type.Microphone when Device.Language is SystemLanguage.Chinese or SystemLanguage.ChineseSimplified:
                ShowIcon("Icon1");
                Say(MIC_TXT, MIC_BTN);
                break;
            case Type.Microphone:
                ShowIcon("Icon1");
                fontSize = 32;
                txtTips?.LineSpacing = 1.2f;
                Say(MIC_TXT_EN, MIC_BTN_EN);
                break;
        }
    }

    void ShowIcon(string name)
    {
        foreach (var icon in (string[])["Icon0", "Icon1", "Icon2"]) GetChild("Content/BG/" + icon).SetObjectActive(icon == name);
    }

    /// <summary>A "|" begins a new line.</summary>
    void Say(string text, string button)
    {
        txtTips?.FontSize = fontSize;
        txtTips?.Text = text.Replace('|', '\n');
        if (GetChild("Content/BtnConfirm1/Text")?.GetComponent<Label>() is not { } label) return;
        label.Text = button;
        var box = label.Node.Parent!.GetComponent<WidgetBox>()!;
        box.Size = box.Size with { X = MathF.Max(ShortestButton, label.TextWidth + 2 * ButtonMargin) };
    }

    void OnBtnConfirmClick()
    {
        switch (type)
        {
            case Type.Message:
                AudioManager.Instance.PlaySound(AudioConst.BTN_1);
                Close();
                break;
            case Type.PictureMessage when funType == 1:
                AudioManager.Instance.PlaySound(AudioConst.BTN_1);
                Client.Instance.QuitGame();
                break;
            case Type.Microphone:
                ServiceCall.Try("The way to the system's settings", Engine.Services.Current.Settings.Open);
                Close();
                break;
        }
    }

    void Close() => clr.OCTipsView(false);
}
