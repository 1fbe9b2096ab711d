using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Teaches a new player in the first flight: how to steer, what can be hit, and when to use the skill.</summary>
public sealed class FlightLessons : Behaviour, IJoinsLevel
{
    public SceneObject Steering = null!;
    public SceneObject Core = null!;
    public SceneObject Skill = null!;

    private const int WaveOfSkill = 3;
    private const float SecondsToWelcome = 4, SecondsToPause = 0.9f;
    private const float UnitsToUnderstand = 1.5f;
    private const float LongestWait = 12;

    /// <summary>The fight stands still meanwhile, under a finger that may still be steering.</summary>
    private const float SecondsToFindSkill = 7;
    private const float SecondsToRead = 4;

    private PlayerInit? _side;

    public void JoinLevel(LevelManager level)
    {
        _side = AllPlayerManager.Instance?.playerCampaign;
        if (!GameContext.inSceneTutorial || _side == null) return;
        _ = Delay(SecondsToWelcome,
            () => Templates.Spawn(nameof(PopupIntroduceTutorial), Object).Need<PopupIntroduceTutorial>().PauseFightAfter(SecondsToPause));
        _side.playerControllerScript.LevelBegins += () => Run(TeachSteering());
        level.onNextWave += wave =>
        {
            if (wave == WaveOfSkill) _ = Run(ShowTutorial());
        };
    }

    protected override void OnWake()
    {
        (Steering.Active, Core.Active, Skill.Active) = (false, false, false);
        if (CacheGame.ValueColtrolButtonSkill == 1) return;
        // The template makes room for skill buttons at the left.
        foreach (var part in Steering.Children.Concat(Core.Children).Concat(Skill.Children)) part.LocalPosition *= new Vector2(-1, 1);
    }

    private IEnumerator TeachSteering()
    {
        Steering.Active = true;
        var (way, last, waited) = (0f, ShipPlace, 0f);
        while (way < UnitsToUnderstand && waited < LongestWait)
        {
            yield return null;
            way += Vector2.Distance(ShipPlace, last);
            (last, waited) = (ShipPlace, waited + Time.Delta);
        }
        Steering.Active = false;
        yield return Wait.Seconds(1);
        Core.Active = true;
        var look = _side?.aircraft?.Object.GetInChildren<ShipLook>();
        look?.ShowsCore = true;
        yield return Wait.Seconds(SecondsToRead);
        look?.ShowsCore = false;
        Core.Active = false;
    }

    /// <summary>The fight slows, stops, and waits for the button. Whoever never finds it flies on.</summary>
    private IEnumerator ShowTutorial()
    {
        yield return Wait.Seconds(1.5f);
        if (_side is not { Skills: { CanUseShip: true } skills }) yield break;
        var used = false;
        void Use(float seconds) => used = true;
        skills.SkillStarted += Use;
        Core.Active = Steering.Active = false;
        Skill.Active = true;
        using (var slow = Time.Slow(0.5f, "the skill is taught"))
        {
            yield return Wait.Seconds(0.1f);
            slow.Scale = 0;
            for (var waited = 0f; !used && waited < SecondsToFindSkill; waited += World.IsPaused ? 0 : Time.RealDelta) yield return null;
        }
        Skill.Active = false;
        skills.SkillStarted -= Use;
    }

    private Vector2 ShipPlace => _side?.aircraft?.Object.Position ?? default;
}
