namespace Brambletown.Game;

/// <summary>
/// A cabin that an <see cref="OrbitItem"/> takes round. A new one sets out in the half that its row's <c>state</c> names, as far
/// into it as its <c>scriptParams</c> say, so that several of them are spread over the ring.
/// </summary>
[ScriptType(ItemScriptTypeConst.ORBIT_POINT), Saves(AttributeName.STATE, AttributeName.FLOAT_PARAM_1)]
public class OrbitPointItem : BaseItem
{
    /// <summary>0 on the far half of the ring, 1 on the near one.</summary>
    public int index { get => archiveData.state; set => archiveData.state = value; }

    /// <summary>How far through that half it is, from 0 to 1.</summary>
    public float timer { get => archiveData.floatParam1; set => archiveData.floatParam1 = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        index = CheckedIndex(index, 2);
        if (timer == 0) timer = Params.Number(or: 0);
    }

    /// <summary>Also notes the place, by which the cabins are sorted.</summary>
    public void SetLocalXY(Vector2 position)
    {
        SetLocalPosition(position.X, position.Y);
        ResetArchiveDataPosition();
    }
}
