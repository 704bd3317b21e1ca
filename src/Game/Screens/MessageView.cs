namespace Brambletown.Game;

/// <summary>Says that something is wrong with the game itself. It stays in front of everything until that is settled.</summary>
public sealed class MessageView(SceneController clr) : BaseView
{
    public enum Type
    {
        SaveFailed = 0,
        /// <summary>Goes by itself as soon as there is a network.</summary>
        NoNetwork = 1,
        /// <summary>The game has to end.</summary>
        Quit = 2,
        /// <summary>The same, with a text from whoever says so.</summary>
        QuitWithText = 3,
        /// <summary>The service that watches over the time of play wants to know who plays.</summary>
        NameWanted = 4,
        /// <summary>A text from whoever says so, after which the game goes on.</summary>
        Notice = 5,
    }

    const string CONNECT_TXT = "检测网络连接中", NAME_TXT = "必须实名认证后才能进入哦~";

    const float DotInterval = 0.5f;
    const int MostDots = 6;

    Type type;
    string msg = "";
    Node? btnConfirm;
    Label? txtMessage, txtConnectState;
    float checkTimer;
    int dots;

    /// <summary>Even the loading screen doesn't hide it.</summary>
    protected override int Order => 60;

    /// <summary>While it waits for the network it says nothing else, unless forced to.</summary>
    public void InitMessageView(Type type, bool force, string msg)
    {
        if (!force && this.type == Type.NoNetwork) return;
        (this.type, this.msg) = (type, msg);
        if (transform == null) return;

        var isWaiting = type == Type.NoNetwork;
        if (txtMessage != null) txtMessage.Text = Text;
        btnConfirm.SetObjectActive(!isWaiting);
        txtConnectState?.Node.Active = isWaiting;
        (checkTimer, dots) = (0, 0);
        ShowDots();
        if (!BlocksScene) return;
        Scene.Instance.canTouch = false;
        if (!isWaiting) clr.SaveSceneArchive();
    }

    string Text => type switch
    {
        Type.NoNetwork => TextConst.txtData.msg2,
        Type.Quit => TextConst.txtData.msg1,
        Type.QuitWithText or Type.Notice => msg,
        Type.NameWanted => NAME_TXT,
        _ => TextConst.txtData.msg3,
    };

    /// <summary>Nobody plays on behind these messages.</summary>
    public bool BlocksScene => type is Type.NoNetwork or Type.Quit or Type.QuitWithText or Type.NameWanted;

    /// <summary>Its bundle is kept for the run: a change of place would otherwise close it while it is on its way.</summary>
    public override void Open()
    {
        BundleManager.Instance.Open(BundleName, isCommon: true);
        base.Open();
    }

    public override void LateUpdate(float time)
    {
        if (type != Type.NoNetwork) return;
        checkTimer += time;
        if (checkTimer > DotInterval)
        {
            checkTimer = 0;
            dots = (dots + 1) % (MostDots + 1);
            ShowDots();
        }
        if (!ServiceCall.IsOnline) return;
        Scene.Instance.canTouch = true;
        clr.OCMessageView(false);
    }

    protected override void OnLoaded()
    {
        btnConfirm = GetChild("BG/BtnConfirm");
        btnConfirm.MakeButton(OnBtnConfirmClick);
        txtMessage = GetChild("BG/Message")?.GetComponent<Label>();
        txtConnectState = GetChild("BG/TxtConnectState")?.GetComponent<Label>();
        StartLogic();
        InitMessageView(type, force: true, msg);
        if (type != Type.NoNetwork && (txtMessage == null || Font.Default == null) && Client.Instance.TellPlainly(Text)) OnBtnConfirmClick();
    }

    void ShowDots()
    {
        if (txtConnectState != null) txtConnectState.Text = CONNECT_TXT + new string('.', dots);
    }

    void OnBtnConfirmClick()
    {
        switch (type)
        {
            case Type.Quit or Type.QuitWithText:
                Client.Instance.QuitGame();
                break;
            case Type.NameWanted:
                // Closed first: the service may answer at once, and want the name again.
                Scene.Instance.canTouch = true;
                clr.OCMessageView(false);
                AntiAddictionManager.Instance.InitAntiAddition();
                break;
            case Type.Notice:
                clr.OCMessageView(false);
                SaveManager.Instance.TellTrouble();
                break;
            default:
                clr.OCMessageView(false);
                break;
        }
    }
}
