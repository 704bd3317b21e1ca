namespace Brambletown.Game;

/// <summary>Houses that stand together and make themselves noticed one after the other.</summary>
/// <param name="btnNames">All that may belong to it, in their order.</param>
/// <param name="timer">How much of the first interval is over already: not all groups begin at once.</param>
/// <param name="interval">Seconds from one to the next.</param>
public sealed class MapViewBtnAnimGroup(IReadOnlyList<string> btnNames, float timer, float interval = 0.7f)
{
    readonly ButtonObject?[] btns = new ButtonObject?[btnNames.Count];
    int index;

    public void Add(ButtonObject btn)
    {
        for (var i = 0; i < btns.Length; i++)
            if (btnNames[i] == btn.Node.Name) btns[i] = btn;
    }

    public void Update()
    {
        timer += Clock.FrameTime;
        if (timer <= interval) return;
        timer = 0;
        // Nobody waits for those that aren't on the map.
        for (var tried = 0; tried < btns.Length; tried++)
        {
            var btn = btns[index];
            index = (index + 1) % btns.Length;
            if (btn == null) continue;
            btn.PlayAutoZoomAnim();
            return;
        }
    }
}
