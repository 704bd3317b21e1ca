using static Brambletown.Game.FloatBItem;

namespace Brambletown.Game;

/// <summary>
/// The switch of the parade. While it is on, three groups of three floats take turns, and an icon shows whose turn it is.
/// Switched off, it lets the group finish, and then puts all riders down at "Drop". In a place it stands before its floats,
/// so that it is restored after them.
/// </summary>
[ScriptType(ItemScriptTypeConst.FLOAT_B_CONTROL), Saves(AttributeName.STATE)]
[Needs("Model/Btn", "Model/Drop", "Model/icon1", "Model/icon2", "Model/icon3")]
public class FloatBControlItem : BaseItem
{
    const float MoveTime = 60, IntervalTime = 20, Speed = (MaxX - MinX) / MoveTime, MusicRange = 40;

    /// <summary>The saved state is one of these plus <see cref="curIndex"/>.</summary>
    const int SavedOff = 100, SavedOn = 110;

    static readonly string[][] groupIds =
    [
        ["s148float4", "s148float6", "s148float5"],
        ["s148float1", "s148float2", "s148float3"],
        ["s148float8", "s148float7", "s148float9"],
    ];

    /// <summary>A float that is missing is left out of its group.</summary>
    FloatBItem[][] groups = [[], [], []];
    Node[] floatIcons = [];

    public bool isOpen => archiveData.state >= SavedOn;

    public int curIndex => archiveData.state % 10;

    FloatBItem[] CurGroup => groups[curIndex];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        floatIcons = [Child("icon1"), Child("icon2"), Child("icon3")];
        SetState(on: data.state is <= 0 or >= SavedOn, CheckedIndex(data.state % 10, groupIds.Length));
        UpdateAudio();
    }

    public override void ResetState()
    {
        base.ResetState();
        groups = [.. groupIds.Select(InitializeGroup)];
        UpdatePanelState();
        InitMove();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(!isOpen, curIndex);
        UpdatePanelState();
        UpdateFloat();
        Sound(AudioConst.BTN_1);
        UpdateAudio();
    }

    void SetState(bool on, int index) => archiveData.state = (on ? SavedOn : SavedOff) + index;

    FloatBItem[] InitializeGroup(string[] ids)
    {
        FloatBItem[] group = [.. ids.Select(Partner<FloatBItem>).OfType<FloatBItem>()];
        foreach (var member in group)
        {
            member.OnMoveFinish += FloatItemCallBack;
            member.InitData();
        }
        return group;
    }

    void UpdateAudio()
    {
        if (isOpen && !IsOnlyShown) AudioManager.Instance.PlayAudio(AudioConst.FLOAT_B, isLoop: true, GetAudioPlayer(true, MusicRange));
        else StopAudio();
    }

    void UpdatePanelState()
    {
        Child("Btn").SetBtnState(isOpen);
        for (var i = 0; i < floatIcons.Length; i++) floatIcons[i].Active = i == curIndex;
        foreach (var member in CurGroup) member.UpdateState(isOpen);
    }

    /// <summary>Starts the group whose turn it is, unless it is under way.</summary>
    void UpdateFloat()
    {
        if (!isOpen || CurGroup is not [{ moveEnum: MoveEnum.None }, ..]) return;
        for (var i = 0; i < CurGroup.Length; i++) SetOff(CurGroup[i], i * IntervalTime);
    }

    /// <summary>A group that was saved under way goes on at its speed and its spacing, also if the parade is off.</summary>
    void InitMove()
    {
        if (CurGroup is [{ moveEnum: MoveEnum.None }, ..])
        {
            UpdateFloat();
            return;
        }
        var delay = 0f;
        foreach (var member in CurGroup)
        {
            var x = member.GetPosition().X;
            switch (member.moveEnum)
            {
                case MoveEnum.Moving:
                    member.Move(MathF.Abs(MinX - x) / Speed);
                    delay = MathF.Max(0, IntervalTime - (MaxX - x) / Speed);
                    break;
                case MoveEnum.None:
                    SetOff(member, delay);
                    delay += IntervalTime;
                    break;
            }
        }
    }

    void SetOff(FloatBItem member, float delay) => Tween.After(Node, delay, () =>
    {
        if (member.IsDestroy) return;
        member.SetPositionX(MaxX);
        member.Move(MoveTime);
    });

    void FloatItemCallBack()
    {
        if (IsDestroy || Array.Exists(CurGroup, member => member.moveEnum != MoveEnum.End)) return;
        foreach (var member in groups.SelectMany(group => group))
        {
            if (!isOpen) member.DropDownAllChild(Child("Drop").Position.XY);
            member.moveEnum = MoveEnum.None;
        }
        SetState(isOpen, (curIndex + 1) % groups.Length);
        UpdatePanelState();
        UpdateFloat();
    }
}
