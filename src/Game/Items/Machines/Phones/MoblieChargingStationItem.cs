namespace Brambletown.Game;

/// <summary>Carries chargers. While a phone is on one of them, its red points light up one after the other, again and again.</summary>
[ScriptType(ItemScriptTypeConst.MOBLIE_CHARGING_STATION), Needs("Model/RedPoint/0", "Model/RedPoint/1", "Model/RedPoint/2")]
public class MoblieChargingStationItem : BaseItem
{
    /// <summary>All points are dark for a second at first.</summary>
    const float DarkTime = 1, RoundTime = 3;

    Node[] redPoints = [];
    bool isOpen;
    float timer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        redPoints = [Child("RedPoint/0"), Child("RedPoint/1"), Child("RedPoint/2")];
        SetState(false);
    }

    public void SetState(bool val)
    {
        isOpen = val;
        timer = -DarkTime;
        UpdateRedPoint();
    }

    public void UpdateRedPoint()
    {
        for (var i = 0; i < redPoints.Length; i++) redPoints[i].Active = timer >= i;
    }

    public override void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
        base.OnChildAttachItem(child, item, attachType);
        CheckPhones();
    }

    public override void OnChildReleaseAttachItem(BaseItem child, BaseItem item)
    {
        base.OnChildReleaseAttachItem(child, item);
        CheckPhones();
    }

    /// <summary>A charger may come and go together with its phone.</summary>
    protected override void OnChildrenChange()
    {
        base.OnChildrenChange();
        CheckPhones();
    }

    void CheckPhones()
    {
        var isFeeding = false;
        foreach (var charger in childItems) isFeeding |= charger.childItems.Count > 0;
        if (isFeeding != isOpen) SetState(isFeeding);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isOpen) return;
        timer += Clock.FrameTime;
        UpdateRedPoint();
        if (timer >= RoundTime) timer = 0;
    }
}
