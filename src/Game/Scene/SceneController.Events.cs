/*
 * Turns global events into calls on this controller: BindGlobalEvents registers the handlers, and
 * they unpack the untyped Parameters for an opener, an open view or Enter. The handlers that
 * change the place first set a flag on the shared SceneModel for the way the player travels, and
 * only then call Enter. Payloads differ by event, some a bare value and some an object[], so
 * whoever fires one must match its handler.
 */
namespace Brambletown.Game;

// What things and services ask of the whole game. It listens as long as it runs; what concerns only the place is heard there.
public sealed partial class SceneController
{
    protected override void BindGlobalEvents()
    {
        GlobalEventSystem.Bind(GameEvent.CHANGE_SCENE_BY_ELEVATOR, OnChangeSceneByElevator);
        GlobalEventSystem.Bind(GameEvent.CHANGE_SCENE_BY_ESCALATOR, OnChangeSceneByEscalator);
        GlobalEventSystem.Bind(GameEvent.CHANGE_SCENE_BY_CRANE, OnChangeSceneByCrane);
        GlobalEventSystem.Bind(GameEvent.CHANGE_SCENE_BY_SCENE_TRANSFER, OnChangeSceneBySceneTransfer);
        // The value is turned round: true, touching allowed, takes the mask away. The field is
        // read when the event comes, so without a game view nothing happens.
        GlobalEventSystem.Bind(GameEvent.CAN_TOUCH_UI, evt => gameView?.SetMaskActive(!(bool)evt.Parameters!));
        GlobalEventSystem.Bind(GameEvent.RESOLUTION_CHANGED, OnResolutionChanged);
        GlobalEventSystem.Bind(GameEvent.SAVE_DATA_FAILED, _ => OCMessageView(true));
        GlobalEventSystem.Bind(GameEvent.PLAY_FLASH_ANIM, _ => gameView?.PlayFlashAnim());
        GlobalEventSystem.Bind(GameEvent.OC_MESSAGE_VIEW, OnOCMessageView);
        GlobalEventSystem.Bind(GameEvent.OC_RESET_VIEW, OnOCResetView);
        GlobalEventSystem.Bind(GameEvent.OC_MAIN_VIEW_MASK, evt => mainView?.SetMaskVisible((bool)evt.Parameters!));
        GlobalEventSystem.Bind(GameEvent.OC_TIPS_VIEW, OnOCTipsView);
        GlobalEventSystem.Bind(GameEvent.OC_DELIVERY_VIEW, OnOCDeliveryView);
        GlobalEventSystem.Bind(GameEvent.OC_UPDATE_PROMPT_VIEW, evt => OCUpdatePromptView(Wants(evt)));
        GlobalEventSystem.Bind(GameEvent.OC_SELECT_DIY_VIEW, OnOCSelectDIYView);
        GlobalEventSystem.Bind(GameEvent.OC_APP_RATING_VIEW, evt => OCAppRatingView((bool)evt.Parameters!));
    }

    /// <summary>
    /// Takes [1, place] or [2, place, direction]; anything else returns before the model is
    /// touched. [2, 105, 1] sets elevatorMoveDir to 1 and enters 105, while [1, 105] leaves the
    /// direction as it was.
    /// </summary>
    void OnChangeSceneByElevator(BaseEvent evt)
    {
        var parms = (object[])evt.Parameters!;
        if (parms is not [1 or 2, int mapId, ..]) return;
        model.isElevatorTransfer = true;
        if (parms is [2, _, int direction]) model.elevatorMoveDir = direction;
        Enter(mapId);
    }

    /// <summary>
    /// Needs [place, number of the escalator], both int.
    /// </summary>
    void OnChangeSceneByEscalator(BaseEvent evt)
    {
        var parms = (object[])evt.Parameters!;
        model.isEscalatorTransfer = true;
        model.escalatorNum = (int)parms[1];
        Enter((int)parms[0]);
    }

    /// <summary>
    /// Here the place is the bare int, not an array.
    /// </summary>
    void OnChangeSceneByCrane(BaseEvent evt)
    {
        model.isCraneTransfer = true;
        Enter((int)evt.Parameters!);
    }

    void OnChangeSceneBySceneTransfer(BaseEvent evt)
    {
        model.isSceneTransferTransfer = true;
        Enter((int)evt.Parameters!);
    }

    /// <summary>Bound to no event: a fire engine that drives off leaves the player where they are.</summary>
    public void OnChangeSceneByFireEngine2(BaseEvent evt)
    {
        model.isFireEngine2Transfer = true;
        Enter((int)evt.Parameters!);
    }

    /// <summary>
    /// Views that aren't there are null in the list and skipped.
    /// </summary>
    void OnResolutionChanged(BaseEvent evt)
    {
        foreach (var view in (BaseView?[])[mapView, mapAView, characterCustomView, selectDIYView, updatePromptView]) view?.InitResolution();
    }

    /// <summary>
    /// One element closes, whatever its value. [true, 3] opens type 3 with an empty text, and a
    /// third element supplies the text.
    /// </summary>
    void OnOCMessageView(BaseEvent evt)
    {
        var parms = (object[])evt.Parameters!;
        if (parms.Length == 1) OCMessageView(false);
        else OCMessageView((bool)parms[0], (int)parms[1], parms.Length > 2 ? (string)parms[2] : "");
    }

    void OnOCResetView(BaseEvent evt)
    {
        var parms = (object[])evt.Parameters!;
        if (parms.Length == 1) OCResetView(false);
        else OCResetView((bool)parms[0], (int)parms[1], parms.Length > 2 ? (object[]?)parms[2] : null);
    }

    /// <summary>
    /// Any payload that isn't [bool, int, ..], null included, closes the tips.
    /// </summary>
    void OnOCTipsView(BaseEvent evt)
    {
        if (evt.Parameters is object[] and [bool val, int type, ..] parms) OCTipsView(val, type, parms.Length > 2 ? (object[]?)parms[2] : null);
        else OCTipsView(false);
    }

    /// <summary>
    /// Opening takes the machine wrapped in an array of its own. Closing names the machine that
    /// asks, and the panel itself decides through CanClose; other payloads do nothing.
    /// </summary>
    void OnOCDeliveryView(BaseEvent evt)
    {
        if (evt.Parameters is object[] and [true, object[] machine])
        {
            // The panel needs the room that the box of decorations has then.
            if (!scene.IsDIYModel()) OCDeliveryView(true, machine);
        }
        else if (evt.Parameters is object[] and [false, DeliveryMachineAItem closing] && deliveryView?.CanClose(closing) == true) deliveryView.CloseView();
    }

    /// <summary>
    /// [false, house] only hides the view, so the next opening reuses it; a payload of another
    /// shape ends it.
    /// </summary>
    void OnOCSelectDIYView(BaseEvent evt)
    {
        if (evt.Parameters is object[] and [bool val, int house]) OCSelectDIYView(val, house, isDestroy: false);
        else OCSelectDIYView(false);
    }

    void Enter(int mapId) => ChangeScene(SceneType.SCENE, [mapId], needOpenLoadingView: true);

    /// <summary>
    /// Null, an empty array or a bare true count as false, which closes the view.
    /// </summary>
    static bool Wants(BaseEvent evt) => evt.Parameters is object[] and [true, ..];
}
