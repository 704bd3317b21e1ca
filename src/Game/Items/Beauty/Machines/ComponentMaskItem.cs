namespace Brambletown.Game;

/// <summary>
/// A mask in four parts, such as a face with ears, a beard and a crown. Each part has pictures of its own, and hangs at the height
/// that its picture needs. The <see cref="MaskMakerItem"/> chooses them.
/// </summary>
[Saves(AttributeName.INT_LIST), Needs("Model/Component1", "Model/Component2", "Model/Component3")]
public class ComponentMaskItem : BaseItem
{
    /// <summary>The heights of "Component1" to "Component3", by their pictures.</summary>
    static readonly float[][] heights =
    [
        [0.732f, 0.732f, 0.732f, 0.732f],
        [-0.58f, -0.58f, -0.58f, -0.58f, -0.146f, -0.146f, 0.08f],
        [0.387f, 1, 0.61f, 0.62f, 0.695f, 0.625f],
    ];

    /// <summary>Which picture each part shows.</summary>
    public IReadOnlyList<int> componentIds => archiveData.intList!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (data.intList is [var id1, var id2, var id3, var id4]) InitMask(id1, id2, id3, id4);
        else InitMask(0, 0, 0, 0);
    }

    public void InitMask(int id1, int id2, int id3, int id4)
    {
        archiveData.intList = [id1, id2, id3, id4];
        ShowPicture(Child(""), id1);
        for (var i = 0; i < heights.Length; i++)
        {
            var (part, id) = (Child($"Component{i + 1}"), componentIds[i + 1]);
            ShowPicture(part, id);
            if (id >= 0 && id < heights[i].Length) part.SetLocalXY(0, heights[i][id]);
        }
    }

    /// <summary>Shows a picture of the set that the node has; none for an index beyond them.</summary>
    public static void ShowPicture(Node part, int index) =>
        part.GetComponent<SpriteRenderer>()?.Sprite = part.GetComponent<SpriteAssets>()?.GetSprite(index);
}
