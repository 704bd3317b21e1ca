namespace Brambletown.Game;

/// <summary>
/// The roller coaster, which drives the cars that are attached to it round <see cref="CoasterTrackA"/>, or with the
/// <c>scriptParams</c> "2" round <see cref="CoasterTrackB"/>.
/// </summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_5_A)]
public class GameMachine5AItem() : SeatRideItem(new(PER_LV_SPEED, Ramp: 4, AudioConst.GAME_MACHINE_5_1, AudioConst.GAME_MACHINE_5_2))
{
    public enum GameType { A, B }

    const float PER_LV_SPEED = 1.4f;

    /// <summary>It is so long that it has to be heard twice as far as other things.</summary>
    const float AudibleRange = 40;

    static readonly CoasterTrack TrackA = new CoasterTrackA(), TrackB = new CoasterTrackB();

    public readonly List<GameMachine5BItem> chairs = [];

    public GameType gameType => itemData.scriptParams == "2" ? GameType.B : GameType.A;

    CoasterTrack track => field ??= gameType == GameType.B ? TrackB : TrackA;

    public override void ResetState()
    {
        base.ResetState();
        foreach (var car in chairs)
        {
            car.PlaceOn(track);
            car.SetModelAngle(track.CalculateAngle(car.index, car.timer));
        }
    }

    public override AudioPlayer GetAudioPlayer(bool is3DAudio, float range) => base.GetAudioPlayer(is3DAudio: true, AudibleRange);

    protected override void OnAttach(BaseItem item, bool updatePosition)
    {
        if (item is GameMachine5BItem car) chairs.Add(car);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item is GameMachine5BItem car) chairs.Remove(car);
    }

    protected override void MoveSeats()
    {
        foreach (var car in chairs)
        {
            if (car.Advance(track, pace: curSpeed)) EnterSegment(car);
            else if (IsFast && track.IsPitchDown(car.index, car.timer)) car.PlayPitchDownAudio();
            var (index, timer) = (car.index, car.timer);
            car.SetModelAngle(track.CalculateAngle(index, timer));
            car.NeedChangeFace(IsFast && track.IsThrilling(index));
            car.UpdateTyreRotation((curLv + 9) / 10f * track.CalculateTyreSpeed(index, timer) * track.CalculateTyreDir(index, timer));
        }
    }

    /// <summary>In one slow frame it can go from fast to standing.</summary>
    protected override void OnStop()
    {
        foreach (var car in chairs) car.NeedChangeFace(false);
    }

    void EnterSegment(GameMachine5BItem car)
    {
        if (track.CalculateShake(car.index) is var shake and not 0) car.PlayShakeAnim(shake * curSpeed);
        car.Reset();
    }
}
