/*
 * Switches between two panels of one drawing, a form and a notice. A confirmed form is checked
 * here, its number goes to AntiAddictionManager, and the manager's verdict decides whether the
 * screen closes. The notice's button quits the game.
 */
namespace Brambletown.Game;

/// <summary>For the rules on play time: a form that asks for a name and an identity number, or the notice to a minor.</summary>
public sealed class AntiAddictionView(SceneController clr) : BaseView
{
    public const int Form = 0, Notice = 1;

    const int ShortestName = 2, LongestName = 6;

    const string NameError = "姓名填写错误，验证失败", NumberError = "身份证信息有误，验证失败";

    // The notice is one text, cut where the age stands in a label and a colour of its own.
    const string BeforeAge = "【防沉迷提醒】\n亲爱的玩家，根据国家新闻出版署发布的《关于防止未成年人沉迷网络游戏的通知》"
        + "未成年玩家仅可在周五、周六、周日和法定节假日每日的20时至21时登录游戏。根据您输入的身份证信息，您当前年龄为";
    const string AfterAge = "岁，属于未成年；", Advice = "请合理安排游戏时间，注意休息哦~";

    /// <summary>
    /// Kept because the type may be set before the drawing is loaded, while both panels are still
    /// null; OnLoaded then applies it.
    /// </summary>
    int viewType;
    Node? panel1, panel2;
    TextInput? txtName, txtID;

    protected override int Order => 10;

    public void SetViewType(int type)
    {
        viewType = type;
        panel1.SetObjectActive(type == Form);
        panel2.SetObjectActive(type == Notice);
        if (type != Notice) return;
        Write(panel2, "TxtTips", BeforeAge);
        // The age is read at this moment, so the manager must know it before the notice is chosen.
        Write(panel2, "TxtAge", $"{AntiAddictionManager.Instance.age}");
        Write(panel2, "TxtAfterAge", AfterAge);
        Write(panel2, "TxtAdvice", Advice);
    }

    protected override void OnLoaded()
    {
        panel1 = GetChild("Content/Panel1");
        panel2 = GetChild("Content/Panel2");
        txtName = GetChild("Content/Panel1/TxtName")?.GetComponent<TextInput>();
        txtID = GetChild("Content/Panel1/TxtID")?.GetComponent<TextInput>();
        txtName?.Next = txtID;
        txtID?.Next = txtName;
        GetChild("Content/Panel1/BtnConfirm").On(PointerKind.Press, OnConfirmDown);
        GetChild("Content/Panel2/BtnConfirm").On(PointerKind.Press, OnQuitDown);
        SetViewType(viewType);
    }

    void OnConfirmDown()
    {
        var (name, id) = (txtName?.Text ?? "", txtID?.Text ?? "");
        // Runes count a character outside the basic plane once, where Length would give 2. An
        // empty name counts 0 and fails; the number is checked only after the name passes.
        var error = name.EnumerateRunes().Count() is < ShortestName or > LongestName ? NameError
            : !IdentityNumber.CheckChinaIDCardNumberFormat(id) ? NumberError
            : "";
        // Written on success too, which clears an earlier error.
        Write(panel1, "TxtError", error);
        if (error != "") return;
        var manager = AntiAddictionManager.Instance;
        manager.SaveIdentityData(id);
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
        // Read after SaveIdentityData, so that it can reflect the number just entered. For a minor
        // this method leaves the screen open.
        if (manager.isAdult) clr.OCAntiAddictionView(false);
    }

    static void OnQuitDown()
    {
        Client.Instance.QuitGame();
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
    }

    static void Write(Node? panel, string label, string text) => panel?.Find(label)?.GetComponent<Label>()?.Text = text;
}
