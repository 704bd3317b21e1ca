namespace Brambletown.Game;

/// <summary>Depths and the gaps between them, in scene units; smaller is nearer the viewer.</summary>
public static class ZAxisConst
{
    public const double ITEM_GAP = 0.0005;
    /// <summary>The thickness that every item starts with.</summary>
    public const double ITEM_TICKNESS = 0.001;
    public const double ITEM_INSIDE_MAX_GAP = ITEM_GAP;
    /// <summary>Between the parts of a person: body, face, hair, hands.</summary>
    public const double ITEM_INSIDE_GAP = 0.00001;
    public const double ITEM_INSIDE_EFC = 0.0004;
    public const double ITEM_FRONT_GAP = 0.00001;
    public const double ITEM_BACK_GAP = 0.00001;
    public const double ITEM_BUBBLE_GAP = 0.00008;
    public const double ITEM_WATER_GAP = ITEM_BUBBLE_GAP;
    public const double OUTLINE_LOCAL_Z = 0.0002;
    public const double DIY_ROPE_LOCAL_Z = 0.00091;
    /// <summary>Each further dragged item lies this much nearer than the one before.</summary>
    public const double DRAG_ITEM_GAP = 0.01;

    public const double DIST_LAYER_Z = 6;
    public const double SCENE_LAYER_TEXTURE_Z = 5;
    public const double SCENE_LAYER_Z = 0;
    public const double DISAPPEAR_EFC_Z = -100.5;
    /// <summary>A camera here sees the place, and nothing that is dragged.</summary>
    public const double ITEM_CAMERA_BEHIND_DRAG_Z = -100.7;
    public const double EXPRESSION_BOX_Z = -100.99;
    public const double STORAGE_BOX_Z = -101;
    public const double HOUSE_DIY_BTN_DELETE_Z = -104.9;
    public const double DRAG_ITEM = -105;
    public const double DRAG_EXPRESSION = -105.5;
    public const double ITEM_CAMERA_Z = -106;
    public const double HOUSE_DIY_BTN_FLIP_Z = -107.99;
    public const double HOUSE_DIY_BOX_Z = -108;
    public const double DRAG_HOUSE_DIY_ITEM = -109;
}
