namespace Brambletown.Game;

/// <summary>A spout: each tap gives the emitters below "Effect" the next rate of "scriptParams", and after the last one the first.</summary>
[ScriptType(ItemScriptTypeConst.PARTICLE_NUM), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Effect")]
public class ParticleNumItem : BaseItem
{
    int[] nums = [];
    ParticleEmitter[] particles = [];

    public int curIndex => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        particles = [.. Child("Effect").GetComponentsInTree<ParticleEmitter>(withHidden: false)];
        nums = Params.IsEmpty ? [Params.Int()] : Params.Ints();
        SetIndex(data.state);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        AddIndex();
        Sound(AudioConst.BTN_1);
    }

    /// <summary>An index that the list lacks chooses the first rate.</summary>
    public void SetIndex(int val)
    {
        archiveData.state = val >= 0 && val < nums.Length ? val : 0;
        foreach (var emitter in particles) emitter.Rate = nums[curIndex];
    }

    public void AddIndex() => SetIndex(curIndex + 1);

    public void MinusIndex() => SetIndex(curIndex - 1);
}
