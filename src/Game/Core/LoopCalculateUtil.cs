namespace Brambletown.Game;

public static class LoopCalculateUtil
{
    /// <summary>Goes through a span of time in short steps, so that motion after a slow frame is the same as after many quick ones.</summary>
    /// <param name="time">The span, in seconds.</param>
    /// <param name="num">Handed on to every step.</param>
    /// <param name="calculateMethod">Takes the length of the step and the number.</param>
    public static void LoopCalculate(float time, int num, Action<float, int> calculateMethod)
    {
        const float longest = GameConst.MAX_FRAME_INTERVAL;
        for (var steps = (int)MathF.Ceiling(time / longest); steps > 0; steps--)
        {
            calculateMethod(MathF.Min(time, longest), num);
            time = MathF.Max(time - longest, 0);
        }
    }
}
