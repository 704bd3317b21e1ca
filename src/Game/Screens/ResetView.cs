/*
 * Asks one of two questions and leaves the deleting itself to the scene controller. SetType picks
 * the question and may come before or after the drawing is loaded. Type 0 clears the archive and
 * then plays a white flash, which LateUpdate moves through its stages and which closes the view at
 * its end. Type 1 deletes one house and closes at once.
 */
namespace Brambletown.Game;

/// <summary>Asks before things are lost: all of the world, or one house that the player has furnished.</summary>
public sealed class ResetView(SceneController clr) : BaseView
{
    enum Flash { None, In, White, Out }

    const float WhiteTime = 0.4f, VanishSpeed = 2;

    Node? content;
    Image? whiteMask;
    Flash flash;
    float animTimer;
    int type;

    /// <summary>The building site that the house stands on.</summary>
    string id = "";

    protected override int Order => 10;

    public void SetType(int type, object[]? parms)
    {
        this.type = type;
        // Without parameters, or with a first one that is no string, the id is empty: ["p3", 7]
        // gives "p3", [7] gives "".
        id = parms is [string point, ..] ? point : "";
        if (transform != null) InitView();
    }

    /// <summary>All turns white for a moment, and is as on the first day.</summary>
    public void PlayResetAnim()
    {
        (flash, animTimer) = (Flash.In, 0);
        // Made clear before it is shown, or it could appear with the opacity it had last.
        whiteMask.SetSpriteAlpha(0);
        whiteMask?.Node.Active = true;
        content.SetObjectActive(false);
        GetChild("Shade").SetObjectActive(false);
    }

    public override void LateUpdate(float time)
    {
        // The opacity rises for 1 second, stays full for 0.4 and then sinks by 2 a second, so for
        // 0.5: about 1.9 seconds in all.
        switch (flash)
        {
            case Flash.In:
                animTimer += time;
                whiteMask.SetSpriteAlpha(MathF.Min(animTimer, 1));
                if (animTimer >= 1) (flash, animTimer) = (Flash.White, 0);
                break;
            case Flash.White:
                animTimer += time;
                if (animTimer >= WhiteTime) (flash, animTimer) = (Flash.Out, 1);
                break;
            case Flash.Out:
                animTimer -= time * VanishSpeed;
                whiteMask.SetSpriteAlpha(MathF.Max(animTimer, 0));
                if (animTimer <= 0) clr.OCResetView(false);
                break;
        }
    }

    protected override void OnLoaded()
    {
        content = GetChild("Content");
        whiteMask = GetChild("WhiteMask")?.GetComponent<Image>();
        GetChild("Content/BtnClose").MakeButton(() => clr.OCResetView(false));
        GetChild("Content/BtnConfirm").MakeButton(() =>
        {
            clr.ClearArchive();
            PlayResetAnim();
        });
        GetChild("Content/BtnConfirm2").MakeButton(() =>
        {
            clr.DeleteDIYBtn(id);
            clr.OCResetView(false);
        });
        StartLogic();
        InitView();
    }

    void InitView()
    {
        foreach (var part in (string[])["Town", "BtnConfirm"]) GetChild($"Content/{part}").SetObjectActive(type == 0);
        foreach (var part in (string[])["House", "BtnConfirm2"]) GetChild($"Content/{part}").SetObjectActive(type == 1);
        if (GetChild("Content/Txt")?.GetComponent<Label>() is { } txt) txt.Text = type == 1 ? TextConst.txtData.resetTxt1 : TextConst.TEXTS[0];
    }
}
