namespace Brambletown.Game;

/// <summary>Houses that stand together and make themselves noticed one after the other.</summary>
/// <param name="btnNames">All that may belong to it, in their order.</param>
/// <param name="timer">How much of the first interval is over already: not all groups begin at once.</param>
/// <param name="interval">Seconds from one to the next.</param>
public sealed class MapViewBtnAnimGroup(List<string> btnNames, float timer, float interval = 0.7f)
{
    readonly List<(int Place, ButtonObject Btn)> btns = [];
    int index;

    /// <summary>False if nothing of that name belongs to the group.</summary>
    /// <param name="btnName">The button's own, or that of the site which it stands on: all rooms of a house take the place of that.</param>
    public bool Add(string btnName, ButtonObject btn)
    {
        var place = btnNames.IndexOf(btnName);
        if (place < 0) return false;
        var later = btns.FindIndex(other => other.Place > place);
        btns.Insert(later < 0 ? btns.Count : later, (place, btn));
        return true;
    }

    /// <summary>The same for a button that goes elsewhere.</summary>
    public bool Remove(string btnName, ButtonObject btn)
    {
        btns.RemoveAll(other => other.Btn == btn);
        return btnNames.Contains(btnName);
    }

    public void Update()
    {
        timer += Clock.FrameTime;
        if (timer <= interval) return;
        timer = 0;
        if (btns.Count == 0) return;
        index %= btns.Count;
        btns[index++].Btn.PlayAutoZoomAnim();
    }
}
