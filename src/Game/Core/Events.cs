namespace Brambletown.Game;

// Every event of the game, with what it carries. Whoever fires one sends exactly that; nobody checks.

/// <summary>Told by whoever loads something, on its own bus. A requester waits for both.</summary>
public static class LoadEvent
{
    public const string LOAD_COMPLETE = "load.load_complete";
    public const string LOAD_ERROR = "load.load_error";
}

/// <summary>Told by a screen on its own bus.</summary>
public static class ViewEvent
{
    /// <summary>Each time it opens, once it is built.</summary>
    public const string VIEW_OPEN = "view.open";

    // Names that nobody tells yet.
    public const string CLOSE = "view.close";
    public const string MODELA_SELECTED = "view.modela_selected";
    public const string MODELB_SELECTED = "view.modelb_selected";
    public const string MODELC_SELECTED = "view.modelc_selected";
    public const string SETTING_VIEW_OPEN = "view.setting_view_open";
    public const string SETTING_VIEW_CLOSE = "view.setting_view_close";
    public const string LEVEL_INFO_VIEW_CLOSE = "view.level_info_view_close";
}

/// <summary>Told on the game's own bus, but for the first three.</summary>
public static class GameEvent
{
    /// <summary>By the ConfigManager. [done (bool), tables read (int), tables in all (int)]</summary>
    public const string PARSE_CONFIG = "game.parse_config";
    /// <summary>By the loading screen, once it hides all below it.</summary>
    public const string LOADING_VIEW_APPEAR = "game.loading_view_appear";
    /// <summary>By the CameraManager. It carries nothing, as a boxed number would be garbage: read its <c>percent</c>.</summary>
    public const string CAMERA_POS_CHANGED = "game.camera_pos_changed";

    /// <summary>An item is eaten, used up or thrown away. Its index in the saved world (string).</summary>
    public const string REMOVE_ITEM = "game.remove_item";
    /// <summary>Somebody was put down. The person (CharacterItem).</summary>
    public const string PLACE_CHARACTER = "game.place_character";

    /// <summary>Whether the place may be touched (bool): not while a ride is on.</summary>
    public const string CAN_TOUCH_SCENE = "game.can_touch_scene";
    /// <summary>The same for the buttons around it.</summary>
    public const string CAN_TOUCH_UI = "game.can_touch_ui";

    /// <summary>[1, place (int)] or [2, place (int), direction (int)]</summary>
    public const string CHANGE_SCENE_BY_ELEVATOR = "game.change_scene_by_elevator";
    /// <summary>[place (int), number of the escalator (int)]</summary>
    public const string CHANGE_SCENE_BY_ESCALATOR = "game.change_scene_by_escalator";
    /// <summary>The place (int).</summary>
    public const string CHANGE_SCENE_BY_CRANE = "game.change_scene_by_crane";
    /// <summary>The place (int).</summary>
    public const string CHANGE_SCENE_BY_SCENE_TRANSFER = "game.change_scene_by_scene_transfer";
    /// <summary>The place (int). Nobody listens: a fire engine that drives off leaves the player where they are.</summary>
    public const string CHANGE_SCENE_BY_FIRE_ENGINE_1 = "game.change_scene_by_fire_engine_1";
    /// <summary>The same.</summary>
    public const string CHANGE_SCENE_BY_FIRE_ENGINE_2 = "game.change_scene_by_fire_engine_2";

    /// <summary>How bright the sun is, from 0 to 1 (float).</summary>
    public const string CHANGE_SUN_LIGHT = "game.change_sun_light";
    /// <summary>Whether it is day (bool).</summary>
    public const string CHANGE_SUN_STATE = "game.change_sun_state";
    /// <summary>[index of the lamp (string), true, its light (float)] or [index of the lamp (string), false]</summary>
    public const string OPEN_CLOSE_LAMP = "game.open_close_lamp";
    /// <summary>How bright the place has become (float).</summary>
    public const string SCENE_LIGHT_UPDATE = "game.scene_light_update";

    /// <summary>A photo was taken: the screen flashes.</summary>
    public const string PLAY_FLASH_ANIM = "game.play_flash_anim";
    public const string SAVE_DATA_FAILED = "game.save_data_failed";
    public const string RESOLUTION_CHANGED = "game.resolution_changed";

    // These open a screen, [true, ...], or close it, [false].

    /// <summary>[true, kind of message (int)], with a text of its own (string) as a third if it has one.</summary>
    public const string OC_MESSAGE_VIEW = "game.oc_message_view";
    /// <summary>[true, kind of tip (int)], with its parameters (object[]) as a third if it has any.</summary>
    public const string OC_TIPS_VIEW = "game.oc_tips_view";
    /// <summary>[true, 0 for the world or 1 for a house (int), parameters (object[])]</summary>
    public const string OC_RESET_VIEW = "game.oc_reser_view";
    /// <summary>[true, [the machine]] or [false, the machine]</summary>
    public const string OC_DELIVERY_VIEW = "game.oc_delivery_view";
    /// <summary>[true]</summary>
    public const string OC_UPDATE_PROMPT_VIEW = "game.oc_update_prompt_view";
    /// <summary>[true, the place (int)]</summary>
    public const string OC_SELECT_DIY_VIEW = "game.oc_select_diy_view";
    /// <summary>Whether the title's buttons are covered (bool).</summary>
    public const string OC_MAIN_VIEW_MASK = "game.oc_main_view_mask";
    /// <summary>Whether a grown-up is asked to rate the game (bool). Only a shop may tell it: the game itself never asks.</summary>
    public const string OC_APP_RATING_VIEW = "game.show_app_rating_view";

    // Names that nobody tells yet.

    public const string START_GAME = "game.start_game";
    public const string RESOURCE_LOADED = "game.resource_loaded";
}
