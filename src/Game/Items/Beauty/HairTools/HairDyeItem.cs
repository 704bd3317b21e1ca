namespace Brambletown.Game;

/// <summary>A bottle of hair dye: the hair of whoever's head is in its "CheckArea" takes the row's <c>color</c>, within three seconds.</summary>
[ScriptType(ItemScriptTypeConst.HAIR_DYE), Needs("Model/CheckArea")]
public class HairDyeItem : BaseItem
{
    const float DyeTime = 3;

    BoxCollider checkColl = null!;
    Predicate<ItemComponentTrigger> isHeldTo = null!;
    ItemComponentTrigger? head;
    Color originalColor;
    Countdown fade;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        checkColl = Child<BoxCollider>("CheckArea");
        checkColl.Enabled = false;
        // Above a child's hand it touches the head, too.
        isHeldTo = slot => slot.IsHeadOfCharacter && PersonAim.IsAt(slot, Area.Upright(checkColl));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag) return;
        Aim(NearestSlotIn(Area.Upright(checkColl), isHeldTo));
        if (head?.owner is not CharacterItem person || !fade.IsRunning) return;
        fade.Ends();
        person.SetHairColor(Color.Lerp(originalColor, itemData.color.WithAlpha(1), fade.Progress));
    }

    /// <summary>Whoever wants a shade in between takes it away in time.</summary>
    public override void OnLetGo()
    {
        if (head?.owner is CharacterItem person && fade.IsRunning) person.SetHairColor(itemData.color.WithAlpha(1));
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        Aim(null);
        base.TouchUp(touchEventData);
    }

    public override void PlayDragEffect(double z, int sortType)
    {
        base.PlayDragEffect(z, sortType);
        TintEffect(dragEfc, itemData.color, upTo: Color.White);
    }

    void Aim(ItemComponentTrigger? at)
    {
        if (at == head) return;
        head = at;
        if (at?.owner is not CharacterItem person) return;
        originalColor = person.GetHairColor();
        fade.Start(DyeTime);
    }
}
