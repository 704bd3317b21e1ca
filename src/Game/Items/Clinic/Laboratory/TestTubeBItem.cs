namespace Brambletown.Game;

/// <summary>
/// A potion tube. It fills on a potion holder, a thing of the type <c>AGEING_POTION</c> or <c>RECOVER_POTION</c>, in that one's
/// colour. Whoever then drinks from it for a second grows old, or young again; a baby stays one. A stay on a shelf or in a hand
/// spoils the potion.
/// </summary>
[ScriptType(ItemScriptTypeConst.TEST_TUBE_B), Saves(AttributeName.INT_PARAM_1)]
public class TestTubeBItem : TestTubeItem
{
    public enum EffectType { NONE, AGEING, RECOVER }

    const float LeastDrink = 1;

    /// <summary>Who is drinking, and for how long.</summary>
    CharacterItem? targetChar;
    Countdown drink;

    public EffectType efcType { get => (EffectType)archiveData.intParam1; private set => archiveData.intParam1 = (int)value; }

    public override void LateTick()
    {
        base.LateTick();
        if (drink.Ends()) ChangeCharacter();
    }

    public override void OnLetGo()
    {
        if (drink.IsRunning) ChangeCharacter();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        // The drop has put it onto its holder already, but a cup that is let go stops filling.
        CheckState();
    }

    protected override void OnParentChange(bool updatePosition)
    {
        base.OnParentChange(updatePosition);
        state = State.Static;
        CheckState();
    }

    void CheckState()
    {
        if (ParentIsGround()) return;
        efcType = parentItem!.itemData.type switch
        {
            ItemTypeConst.AGEING_POTION => EffectType.AGEING,
            ItemTypeConst.RECOVER_POTION => EffectType.RECOVER,
            _ => EffectType.NONE,
        };
        if (efcType == EffectType.NONE) return;
        mixColor = parentItem.GetBodyColor();
        state = State.AddFill;
    }

    /// <summary>No spout fills it.</summary>
    public override bool CanAdd() => false;

    protected override bool BeginDrink(BaseItem item)
    {
        if (item is CharacterItem person and not BabyItem)
        {
            targetChar = person;
            drink.Start(LeastDrink);
        }
        return base.BeginDrink(item);
    }

    protected override bool EndDrink(BaseItem item)
    {
        if (item == targetChar) StopDrink();
        return base.EndDrink(item);
    }

    /// <summary>The last drop works at once.</summary>
    protected override void OnEmpty()
    {
        ChangeCharacter();
        efcType = EffectType.NONE;
    }

    void ChangeCharacter()
    {
        if (targetChar.IsAlive() && efcType != EffectType.NONE)
        {
            targetChar.IsOld = efcType == EffectType.AGEING;
            targetChar.SetExpression(targetChar.IsOld ? Face.Expression.E4 : Face.Expression.E0);
            var head = targetChar.GetHeadPosition();
            Sound(AudioConst.EXPLODE);
            Effect(EffectConst.EXPLODE_1, head, seconds: 3, up: 0.8f, nearer: 0.0025);
            Effect(EffectConst.BLINK_1, head, seconds: 3, up: 0.6f, nearer: 0.0025);
        }
        StopDrink();
    }

    void StopDrink()
    {
        targetChar = null;
        drink.Stop();
    }
}
