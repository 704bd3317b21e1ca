namespace Brambletown.Game;

/// <summary>One pack of decorations, to be chosen or left.</summary>
sealed class SelectDIYViewBtn
{
    readonly Image icon;
    readonly Node selected;

    /// <param name="btn">A copy of the template.</param>
    public SelectDIYViewBtn(Node btn)
    {
        this.btn = btn;
        btn.Active = true;
        icon = btn.Find("Icon")!.GetComponent<Image>()!;
        selected = btn.Find("Selected")!;
    }

    public Node btn { get; }
    public int id { get; private set; }
    public bool isSelected { get; private set; }

    public void SetId(int id, Sprite? sprite)
    {
        this.id = id;
        btn.Name = $"Pack{id}";
        icon.Show(sprite);
    }

    public void IsSelected(bool val) => selected.Active = isSelected = val;
}
