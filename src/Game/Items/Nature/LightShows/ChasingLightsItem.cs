/*
 * Moves an index through the lights while the saved state is on; ShowState, run by Init and on
 * each change, restarts it at the first light or puts them out.
 */
namespace Brambletown.Game;

/// <summary>A chain along which a light runs: one child of "Lights" after the other is shown.</summary>
[ScriptType(ItemScriptTypeConst.CHASING_LIGHTS), Needs("Model/Lights")]
public class ChasingLightsItem : LightShowItem
{
    const float ChaseInterval = 0.6f;

    Node lights = null!;
    Metronome chaseTimer;
    int currentLightIndex;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lights = Child("Lights");
        ShowState();
    }

    public override void LateTick()
    {
        base.LateTick();
        // The count check keeps the remainder from dividing by zero; with three children the index
        // runs 0, 1, 2, 0.
        if (isPlayAnim && lights.ChildCount > 0 && chaseTimer.Every(ChaseInterval)) Light((currentLightIndex + 1) % lights.ChildCount);
    }

    public void TurnOffAllLights() => Light(-1);

    protected override void ShowState()
    {
        chaseTimer.Reset();
        if (isPlayAnim) Light(0);
        else TurnOffAllLights();
    }

    void Light(int index) => ShowOnly(lights, currentLightIndex = index);
}
