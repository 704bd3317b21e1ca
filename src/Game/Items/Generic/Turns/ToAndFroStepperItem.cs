namespace Brambletown.Game;

/// <summary>Taps walk it through its angles to the last one, and back again to the first.</summary>
[Saves(AttributeName.INT_PARAM_1)]
public abstract class ToAndFroStepperItem : AngleStepperItem
{
    bool turnLeft { get => archiveData.intParam1 == 1; set => archiveData.intParam1 = value ? 1 : 0; }

    protected override int NextState(int count)
    {
        if (state == (turnLeft ? 0 : count - 1)) turnLeft = !turnLeft;
        return state + (turnLeft ? -1 : 1);
    }
}
