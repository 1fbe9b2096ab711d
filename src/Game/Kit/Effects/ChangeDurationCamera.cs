namespace Quorvel.Game.Kit;

/// <summary>The ground's speed that a turn asks for when it begins.</summary>
[SettingsGroup]
public sealed class ChangeDurationCamera
{
    public bool changeSpeedCamera;
    public float speedBG = 2;
    public float speedDecor = 2.6f;

    /// <summary>Seconds that the change takes.</summary>
    public float timeChange = 3;

    public void Apply()
    {
        if (changeSpeedCamera) ChangeBackground.Instance?.SetSpeedMoveBackGround(speedBG, speedDecor, timeChange);
    }
}

/// <summary>Marks the ground whose speed turns may change.</summary>
public sealed class BGDurationChange : Behaviour;
