namespace Brambletown.Game;

/// <summary>A house of the player's own. It remembers the site that it stands on, from one start to the next.</summary>
/// <param name="id">From "1" to "8".</param>
/// <param name="defaultPointId">Where it stands until somebody moves it.</param>
/// <param name="btn">The house on the map.</param>
/// <param name="btnScenes">The way into each of its rooms.</param>
public sealed class MapViewBtnDIY(string id, string defaultPointId, Node btn, List<ButtonObject> btnScenes)
{
    const string NoPoint = "0";

    string pointId = SaveManager.Instance.GetString(SaveManager.DIY_BTN_DATA + id);

    public string id { get; } = id;
    public Node btn { get; } = btn;
    public List<ButtonObject> btnScenes { get; } = btnScenes;

    /// <summary>None while it waits in the container.</summary>
    public MapViewBtnDIYPoint? point { get; private set; }

    public string GetPointId() => pointId == "" ? defaultPointId : pointId;

    /// <summary>To another site, or without one into the container.</summary>
    public void SetPoint(MapViewBtnDIYPoint? newPoint, Node container)
    {
        point = newPoint;
        SetPointId(newPoint?.id ?? NoPoint);
        btn.SetParent(newPoint?.layerBuilding ?? container, keepWorld: false);
        btn.SiblingIndex = 0;
        (btn.LocalPosition, btn.LocalScale) = (default, Vector3.One);
    }

    /// <summary>While houses are moved, nobody can walk into them.</summary>
    public void SetBtnSceneEnabled(bool val)
    {
        foreach (var btnScene in btnScenes) btnScene.Node.Find("ClickArea")?.GetComponent<Image>()?.TakesTouches = val;
    }

    void SetPointId(string value)
    {
        if (value == GetPointId()) return;
        pointId = value;
        SaveManager.Instance.SaveString(SaveManager.DIY_BTN_DATA + id, value);
    }
}
