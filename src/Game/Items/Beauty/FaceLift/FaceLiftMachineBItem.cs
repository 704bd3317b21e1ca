using System.Text.Json.Nodes;
using TabType = Brambletown.Game.FaceLiftMachineItem.TabType;

namespace Brambletown.Game;

/// <summary>
/// A face-lift machine in one piece, for the grown-up on the seat that hangs on it. Its buttons leaf through eyes, noses, brows, mouths,
/// features and skins on the head that it shows. The last button lowers a mask over the sitter; lamps run across it, and they have that
/// face.
/// </summary>
[Saves(AttributeName.STATE), Preloads(PartsOfPeople = true)]
[Needs("Model/Head/Body1/Skin", "Model/Head/Body1/Face", "Model/FaceMask/Light1", "Model/FaceMask/Light5", "Model/EfcPoint")]
[Needs("Model/Btns/Btn1", "Model/Btns/Btn2", "Model/Btns/Btn3", "Model/Btns/Btn4", "Model/Btns/Btn5", "Model/Btns/Btn6", "Model/Btns/BtnConfirm")]
public class FaceLiftMachineBItem : BaseItem
{
    public enum Anim { Static, MoveDown, Stay1, Stay2, MoveUp }

    /// <summary>How high the mask is when it is up, and down.</summary>
    const float ORIGINAL_Y = 0.15f, TARGET_Y = -1.65f;

    const int LightCount = 5;
    const float MoveTime = 1, WorkTime = 3, ShowTime = 1, PulseTime = 0.6f;

    /// <summary>What "Btn1" to "Btn5" leaf through, from which style to which. Only a feature can be left out.</summary>
    static readonly (TabType Part, int First, int Last)[] options =
    [
        (TabType.Eye, 1, 15), (TabType.Nose, 1, 9), (TabType.Brow, 1, 46), (TabType.Mouth, 1, 26), (TabType.Feature, 0, 28),
    ];

    static readonly Color[] colors =
    [
        Color.FromBytes(255, 218, 190), Color.FromBytes(232, 171, 126), Color.FromBytes(161, 114, 84), Color.FromBytes(255, 222, 194),
        Color.FromBytes(237, 178, 160), Color.FromBytes(161, 114, 84), Color.FromBytes(138, 66, 40), Color.FromBytes(152, 87, 59),
        Color.FromBytes(255, 214, 186), Color.FromBytes(210, 126, 72), Color.FromBytes(229, 170, 152), Color.FromBytes(254, 156, 135),
        Color.FromBytes(168, 100, 77),
    ];

    /// <summary>The styles that are shown, by <see cref="TabType"/>.</summary>
    readonly int[] partIds = new int[options.Length];

    readonly SpriteRenderer[] lights = new SpriteRenderer[LightCount];
    HeadObject head = null!;
    Node faceMask = null!;
    Stages<Anim> work;
    CharacterItem? selectCharacter;

    public Anim anim => work.Now;

    public int colorIndex { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (head, faceMask) = (new(Child("Head")), Child("FaceMask"));
        for (var i = 0; i < LightCount; i++) lights[i] = Child<SpriteRenderer>($"FaceMask/Light{i + 1}");
        ShowLights();
        foreach (var (i, (part, first, last)) in options.Index())
        {
            head.SetColor(part, FaceLiftMachineItem.firstColors[(int)part]);
            AddButton($"Btn{i + 1}", () => Leaf(part, first, last));
        }
        AddButton("Btn6", LeafSkins);
        AddButton("BtnConfirm", Confirm);
        InitFace(data.eyeId, data.noseId, data.browId, data.mouthId, data.featureId);
        SetColor(CheckedIndex(data.state, colors.Length));
    }

    public void InitFace(int eyeId, int noseId, int browId, int mouthId, int featureId)
    {
        SetPart(TabType.Eye, eyeId);
        SetPart(TabType.Nose, noseId);
        SetPart(TabType.Brow, browId);
        SetPart(TabType.Mouth, mouthId);
        SetPart(TabType.Feature, featureId);
    }

    /// <summary>All buttons rest while it works.</summary>
    public override void TouchDown(TouchEventData touchEventData)
    {
        if (anim == Anim.Static) base.TouchDown(touchEventData);
    }

    void AddButton(string name, Action press)
    {
        ShowsPress($"Btns/{name}");
        OnPress($"Btns/{name}", press);
    }

    void Leaf(TabType part, int first, int last)
    {
        var id = partIds[(int)part];
        SetPart(part, id < last ? id + 1 : first);
        Sound(AudioConst.BTN_1);
    }

    void LeafSkins()
    {
        SetColor((colorIndex + 1) % colors.Length);
        Sound(AudioConst.BTN_1);
    }

    void SetPart(TabType part, int id) => head.SetPart(part, partIds[(int)part] = id);

    void SetColor(int index) => head.SetColor(TabType.BodyColor, colors[colorIndex = index]);

    /// <summary>The sitter can't be taken away until they have seen themselves.</summary>
    void Confirm()
    {
        selectCharacter = FindSeated(static person => person.IsAdult());
        if (selectCharacter == null)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        selectCharacter.SetColliderEnabled(false);
        Sound(AudioConst.BTN_1);
        Sound(AudioConst.FACE_LIFT_MACHINE_1);
        work.Go(Anim.MoveDown);
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (work.Step())
        {
            case Anim.MoveDown:
                MoveMask(ORIGINAL_Y, TARGET_Y);
                if (work.Time < MoveTime) break;
                work.Go(Anim.Stay1);
                PlayAudio(AudioConst.FACE_LIFT_MACHINE_B, isLoop: false);
                break;
            case Anim.Stay1:
                ShowLights();
                if (work.Time < WorkTime) break;
                work.Go(Anim.Stay2);
                GiveFace();
                break;
            case Anim.Stay2:
                ShowLights();
                if (work.Time < ShowTime) break;
                work.Go(Anim.MoveUp);
                if (selectCharacter.IsAlive()) selectCharacter.SetColliderEnabled(true);
                break;
            case Anim.MoveUp:
                MoveMask(TARGET_Y, ORIGINAL_Y);
                if (work.Time >= MoveTime) work.Go(Anim.Static);
                break;
        }
    }

    void MoveMask(float from, float to) => faceMask.SetLocalY(float.Lerp(from, to, work.Progress(MoveTime)));

    /// <summary>They swell and fade one after the other, again and again, and once all together when the face has changed.</summary>
    void ShowLights()
    {
        var (pulse, alpha) = ((int)(work.Time / PulseTime), MathUtil.GetHatValue(work.Time / PulseTime));
        for (var i = 0; i < LightCount; i++)
        {
            var isLit = anim == Anim.Stay1 ? i == pulse % LightCount : pulse == 0;
            lights[i].SetSpriteAlpha(isLit ? alpha : 0);
        }
    }

    /// <summary>A finger that was on somebody before the mask came down may have carried them off: they keep their face.</summary>
    void GiveFace()
    {
        if (selectCharacter?.parentItem?.parentItem != this) return;
        selectCharacter.InitFace(
            partIds[(int)TabType.Brow], partIds[(int)TabType.Eye], partIds[(int)TabType.Nose], partIds[(int)TabType.Mouth], partIds[(int)TabType.Feature]);
        selectCharacter.SetBodyColor(colors[colorIndex]);
        var at = Child("EfcPoint").Position with { Z = GetForefrontZ() };
        Sound(AudioConst.EXPLODE);
        Effect(EffectConst.EXPLODE_1, at, seconds: 1, up: 0.8f);
        Effect(EffectConst.BLINK_1, at, seconds: 3, up: 0.5f);
        Sound(AudioConst.FACE_LIFT_MACHINE_2);
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        for (var i = 0; i < partIds.Length; i++) PackArchiveData(json, FaceLiftMachineItem.idKeys[i], partIds[i]);
    }
}
