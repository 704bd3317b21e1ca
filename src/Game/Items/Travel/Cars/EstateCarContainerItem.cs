using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// The cabin of an <see cref="EstateCarItem"/>, with its tyres and a button for each place, named by its id. Nothing in it can be
/// touched during a drive.
/// </summary>
[Needs("Model/Btns", "Model/LeftTyre", "Model/RightTyre")]
public class EstateCarContainerItem : BaseItem
{
    public enum State { Open, Close }

    const int MostSlots = 3;

    Tyres tyres = null!;
    bool isMove;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        tyres = new([Child("LeftTyre"), Child("RightTyre")]);
        var btns = Child("Btns").Children;
        var slots = new Queue<Vector2>(btns.Take(MostSlots).Select(btn => btn.LocalPosition.XY));
        foreach (var btn in btns)
        {
            if (!int.TryParse(btn.Name, CultureInfo.InvariantCulture, out var sceneId)) LogBadData($"the button \"{btn.Name}\" isn't named by a place's id");
            InitButton(btn, sceneId);
            if (sceneId == Scene.Instance.GetMapId()) btn.Active = false;
            else if (slots.TryDequeue(out var slot)) btn.SetLocalXY(slot);
        }
    }

    void InitButton(Node btn, int sceneId)
    {
        var selected = btn.Find("Selected");
        selected.SetObjectActive(false);
        OnPress(btn, () => selected.SetObjectActive(true), onRelease: () => selected.SetObjectActive(false));
        OnTap(btn, () =>
        {
            Sound(AudioConst.BTN_1);
            GetEstateCarItem()?.StartMove(sceneId);
        });
    }

    static EstateCarItem? GetEstateCarItem() => Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.ESTATE_CAR) as EstateCarItem;

    /// <summary>What is attached to a closed cabin later can't be touched either.</summary>
    public void SetState(State val)
    {
        state = val;
        SetPlatformColliderEnable(val != State.Close);
        SetChildsColliderEnabled(val != State.Close);
    }

    public void SetCollOffsetX(float x) => coll?.Offset = coll.Offset with { X = x };

    public void IsMove(bool val) => isMove = val;

    public override void LateTick()
    {
        base.LateTick();
        if (isMove) tyres.Roll();
    }
}
