namespace Brambletown.Game;

/// <summary>
/// The keeper of a door that no finger opens: "door|button,button". When the last of its buttons goes on, the ground trembles,
/// the view glides to the door and that opens, while nothing can be touched. A button that goes off shuts it again.
/// </summary>
[ScriptType(ItemScriptTypeConst.CONTROL_DOOR)]
public class ControlDoorItem : BaseItem
{
    /// <summary>A trembles, B glides, C waits, D lets the door open, E lingers.</summary>
    public enum AnimStage { Static, A, B, C, D, E }

    const float TrembleTime = 1, WaitTime = 0.2f, LingerTime = 0.6f;

    readonly Dictionary<string, bool> btnStateDic = [];
    readonly Spectacle spectacle = new();
    string doorId = "";
    Stages<AnimStage> opening;

    public AnimStage animStage => opening.Now;

    ContainerCItem? Door => Partner<ContainerCItem>(doorId);

    public override void ResetState()
    {
        base.ResetState();
        doorId = Params.Split('|').Text(0);
        if (Door is not { } door) return;
        door.SetColliderEnabled(false);
        foreach (var id in Params.Split('|').Piece(1).Texts())
        {
            if (Partner<ControlButtonStateBItem>(id) is not { } button || !btnStateDic.TryAdd(id, button.IsOn)) continue;
            button.OnButtonStateChange += OnButtonStateChange;
            button.clrDoorItem = this;
        }
    }

    public bool CanChangeBtnState() => animStage == AnimStage.Static && Door is { isPlayAnim: false };

    public void UpdateDoorState(bool isOpen)
    {
        if (Door is not { isPlayAnim: false } door) return;
        if (isOpen) door.Open();
        else door.Close();
    }

    public void OnButtonStateChange(string id, bool state)
    {
        if (Door is not { } door) return;
        btnStateDic[id] = state;
        if (btnStateDic.ContainsValue(false)) UpdateDoorState(false);
        else BeginOpening(door);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (animStage == AnimStage.Static) return;
        switch (opening.Step())
        {
            case AnimStage.A when opening.Time >= TrembleTime: opening.Go(AnimStage.B); break;
            case AnimStage.B when spectacle.Glide(): opening.Go(AnimStage.C); break;
            case AnimStage.C when opening.Time >= WaitTime:
                opening.Go(AnimStage.D);
                UpdateDoorState(true);
                break;
            case AnimStage.D when Door is not { isPlayAnim: true }: opening.Go(AnimStage.E); break;
            case AnimStage.E when opening.Time >= LingerTime: EndOpening(); break;
        }
    }

    public override void DestroySelf()
    {
        if (animStage != AnimStage.Static) EndOpening();
        base.DestroySelf();
    }

    void BeginOpening(BaseItem door)
    {
        opening.Go(AnimStage.A);
        spectacle.Begin(at: door);
        PlayAudio(itemData.quicklyClickSound?.FirstOrDefault(), isLoop: false);
    }

    void EndOpening()
    {
        opening.Go(AnimStage.Static);
        Spectacle.End();
        StopAudio();
    }
}
