namespace Brambletown.Game;

/// <summary>The gate before everything that leads out of the game: it asks for a year of birth, and keeps none.</summary>
public sealed class ValidationView(SceneController clr) : BaseView
{
    /// <summary>What follows when the gate is passed. After any other number it only closes.</summary>
    public const int PROMO = 3, PRIVACY_POLICY = 10001, TERMS_OF_USE = 10002;

    const int YoungestAge = 14, OldestAge = 120;

    /// <summary>Seconds for which the year can still be read: when it was right, and after the shake.</summary>
    const float PassTime = 0.5f, FailTime = 0.4f;

    /// <summary>The lock swings out and back so often, so many times a second, and so far.</summary>
    const float Swings = 4, SwingSpeed = 5, SwingRange = 10;

    public int validationType;

    Label[] numTxts = [];
    Node? mask, icon;
    int curNumIndex;
    float iconX;
    Routine? result;

    /// <summary>The mask stops new presses, but not the click of a finger that was on a button before.</summary>
    bool IsValidating => result is { IsRunning: true };

    public override void Close(bool isDestroy)
    {
        result?.Stop();
        Clear();
        base.Close(isDestroy);
    }

    protected override void OnLoaded()
    {
        (mask, icon) = (GetChild("Mask"), GetChild("Content/Icon"));
        iconX = icon?.LocalPosition.X ?? 0;
        GetChild("Content/TxtVerify")?.GetComponent<Label>()?.Text = TextConst.TEXT_3;
        GetChild("Content/TxtTips")?.GetComponent<Label>()?.Text = TextConst.TEXT_4;
        GetChild("Content/BtnClose").MakeButton(OnBtnCloseClick);
        numTxts = [.. (GetChild("Content/Year")?.GetChildren() ?? []).Select(slot => slot.GetComponent<Label>()!)];
        foreach (var key in GetChild("Content/Nums")?.GetChildren() ?? []) key.MakeButton(() => OnKeyClick(key.Name), pressedScale: 0.9f);
        Clear();
    }

    void OnBtnCloseClick()
    {
        if (!IsValidating) clr.OCValidationView(false);
    }

    void OnKeyClick(string key)
    {
        if (IsValidating) return;
        if (key == "X")
        {
            if (curNumIndex > 0) numTxts[--curNumIndex].Text = "";
            return;
        }
        numTxts[curNumIndex++].Text = key;
        if (curNumIndex == numTxts.Length) ValidateAge(GetYear());
    }

    int GetYear() => JsonUtil.ParseInt(string.Concat(numTxts.Select(slot => slot.Text)));

    void ValidateAge(int year)
    {
        mask.SetObjectActive(true);
        result = Client.Instance.StartRoutine(PlayValidateResultAnim(Clock.LocalTime.Year - year is >= YoungestAge and <= OldestAge));
    }

    IEnumerator<Wait> PlayValidateResultAnim(bool val)
    {
        if (val)
        {
            yield return Wait.Seconds(PassTime);
            RunAction();
            clr.OCValidationView(false);
            yield break;
        }
        for (var swung = 0f; swung < Swings;)
        {
            swung = MathF.Min(swung + SwingSpeed * Clock.FrameTime, Swings);
            var way = 1 - MathF.Abs(2 * (swung % 1) - 1);
            icon.SetLocalX(iconX + SwingRange * ((int)swung % 2 == 0 ? way : -way));
            yield return Wait.NextFrame;
        }
        yield return Wait.Seconds(FailTime);
        Clear();
    }

    void RunAction()
    {
        switch (validationType)
        {
            case PROMO:
                clr.OCPromoView(true);
                break;
            case PRIVACY_POLICY:
                Links.Open(PluginsConst.PRIVACY_POLICY_ADDRESS);
                break;
            case TERMS_OF_USE:
                Links.Open(PluginsConst.TERMS_OF_USE_ADDRESS);
                break;
        }
    }

    void Clear()
    {
        foreach (var slot in numTxts) slot.Text = "";
        curNumIndex = 0;
        mask.SetObjectActive(false);
        icon.SetLocalX(iconX);
    }
}
