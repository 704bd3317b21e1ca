namespace Brambletown.Game;

/// <summary>Keeps all fingers off the place and its buttons. Whoever locks has to unlock, unless the next place does.</summary>
public static class TouchLock
{
    public static void Set(bool locked)
    {
        GlobalEventSystem.Fire(new(GameEvent.CAN_TOUCH_UI, !locked));
        GlobalEventSystem.Fire(new(GameEvent.CAN_TOUCH_SCENE, !locked));
    }
}
