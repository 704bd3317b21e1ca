/*
 * Keeps a day or night state, shows the button that matches it and sets the scene's light to 0.6
 * at night and 1 otherwise. Init only chooses the button. The scene's light is first set by
 * ResetState, which sends the saved state through SetState, the same path that a tap takes.
 */
namespace Brambletown.Game;

/// <summary>A button that dims the whole place, and lets it be bright again. It shows "BtnDay" or "BtnNight".</summary>
[ScriptType(ItemScriptTypeConst.DAY_NIGHT_BTN), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/BtnDay", "Model/BtnNight")]
public class DayNightBtnItem : BaseItem
{
    public enum State { Day, Night }

    const float NightLight = 0.6f;

    Node btnDay = null!, btnNight = null!;

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (btnDay, btnNight) = (Child("BtnDay"), Child("BtnNight"));
        ShowsAnyPress(btnDay);
        ShowsAnyPress(btnNight);
        ShowEither(state == State.Night, btnNight, btnDay);
    }

    public override void ResetState()
    {
        base.ResetState();
        SetState(archiveData.state);
    }

    public void SetState(int val)
    {
        archiveData.state = val;
        ShowEither(state == State.Night, btnNight, btnDay);
        // With IsOnlyShown the button still changes, but the scene's light is left alone.
        if (!IsOnlyShown) Scene.Instance.ChangeSceneLightPercent(state == State.Night ? NightLight : 1);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        SetState((int)(state == State.Night ? State.Day : State.Night));
    }
}
