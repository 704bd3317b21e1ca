namespace Brambletown.Game;

/// <summary>Collision layers: what a touch or an overlap test finds. Layer n is tested through the mask 1 &lt;&lt; n.</summary>
public static class LayerConst
{
    public const int DEFAULT = 0;
    /// <summary>Items that live in a screen instead of the scene.</summary>
    public const int UI = 5;
    /// <summary>Places of items and wallpapers where a dropped item comes to a stop.</summary>
    public const int TOLU = 7;
    public const int GROUND = 8;
    /// <summary>The model of every item.</summary>
    public const int ITEM = 9;
    public const int PLATFORM = 10;
    /// <summary>Where a falling item looks for a platform below it.</summary>
    public const int PLATFORM_CHECK_AREA = 11;
    /// <summary>Slots of bodies and devices that take items, and the seats of chairs.</summary>
    public const int ITEM_COMPONENT = 12;
    public const int STORAGE_BOX = 13;
    public const int STORAGE_BOX_BTN = 14;
    /// <summary>Buttons and tap areas inside items.</summary>
    public const int ITEM_CHECK_AREA = 15;
    /// <summary>The shutter buttons of cameras.</summary>
    public const int CAMERA_CULL = 16;
    public const int EXPRESSION = 17;
    public const int EXPRESSION_BOX_BTN = 18;
    public const int EXPRESSION_DRAG = 19;
    public const int HOUSE_DIY_BTN = 20;
    public const int HOUSE_DIY_CHECK_AREA = 21;
    /// <summary>Where decorations may go, and the upper and lower borders of containers.</summary>
    public const int HOUSE_DIY_PLACE_AREA = 22;
    public const int ITEM_PLACE_AREA = 23;
}
