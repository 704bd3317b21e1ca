namespace Brambletown.Game;

// Moods and poses are tapped, or pulled off the strip.
public sealed partial class Scene
{
    /// <summary>Whoever was touched last: a tap on the strip is for them.</summary>
    CharacterItem? lastTouchChar;

    public void SetLastTouchCharacter(CharacterItem val) => lastTouchChar = val;

    /// <summary>True if the press was meant for the strip.</summary>
    bool TouchDownExpressionBoxCheck(TouchEventData touch)
    {
        if (expressionBox == null) return false;
        if (Hits.At(touch.curPos, LayerConst.EXPRESSION_BOX_BTN) != null)
        {
            OpenOrCloseExpressionBox(expressionBox);
            return true;
        }
        if (Hits.At(touch.curPos, LayerConst.EXPRESSION)?.Node is not { } btn) return false;
        switch (btn.Name)
        {
            case "BtnLast":
                expressionBox.ChangePage(-1);
                break;
            case "BtnNext":
                expressionBox.ChangePage(1);
                break;
            case "BtnExchange":
                expressionBox.ChangeType();
                break;
            default:
                expressionBox.SetSelectExpression(btn);
                touch.touchExpressionBtn = btn;
                if (!lastTouchChar.IsAlive() || !expressionBox.GiveSelected(lastTouchChar)) AudioManager.Instance.PlaySound(AudioConst.BTN_EXPRESSION_1);
                return true;
        }
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
        return true;
    }

    void OpenOrCloseExpressionBox(ExpressionBox strip)
    {
        if (!strip.CanChangeOC()) return;
        strip.ChangeOC();
        strip.SetSelectExpression(null);
        UpdateBtnBack();
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
    }

    /// <summary>Off the strip, the finger carries a copy of the button.</summary>
    void TouchMoveExpressionBoxCheck(TouchEventData touch)
    {
        touch.dragExpression?.TouchMove(touch);
        if (expressionBox == null || touch.touchExpressionBtn is not { } btn || Hits.At(touch.AimPos, LayerConst.EXPRESSION) != null) return;
        touch.touchExpressionBtn = null;
        expressionBox.SetSelectExpression(null);
        var copy = btn.Copy();
        copy.Position = btn.Position;
        touch.dragExpression = copy.AddComponent<ExpressionItem>();
        touch.dragExpression.Init(expressionBox.ParseBtnName(btn), touch);
        AudioManager.Instance.PlaySound(AudioConst.BTN_EXPRESSION_2);
    }

    static void TouchUpExpressionBoxCheck(TouchEventData touch)
    {
        touch.dragExpression?.Disappear();
        touch.dragExpression = null;
    }

    /// <summary>The chosen mood or pose is for whoever is touched, or has what is touched. A press beside everything ends the choice.</summary>
    void GiveSelectedExpression(BaseItem? touched)
    {
        if (touched == null)
        {
            expressionBox?.SetSelectExpression(null);
            return;
        }
        if (touched is CharacterItem person) lastTouchChar = person;
        while (touched != null && !touched.IsCharacter()) touched = touched.parentItem;
        expressionBox?.GiveSelected(touched);
    }
}
