namespace Quorvel.Game.Flow;

/// <summary>Teaches recruiting to a player who has come far without a pilot.</summary>
public sealed class NewUserTut : Tutorial
{
    /// <summary>Nobody is recruited without a server, and a lesson that cannot end would keep home's gifts and the way back to the map for ever.</summary>
    public static bool IsPilotLessonDue => Lacks(TutorialType.Pilot_Recruit) && NetworkUtil.IsConnectionAvailable(ignoreByRemoteConfig: true, showText: false);

    public override void OnInitialize()
    {
        if (Lacks(TutorialType.Pilot_Recruit)) Sequences.Enqueue(new PilotRecruit(this));
        if (Lacks(TutorialType.Pilot_Recruit_Part2)) Sequences.Enqueue(new PilotRecruitPart2(this));
    }

    /// <summary>Begins anew with what the player still lacks.</summary>
    public void InitTutorialPilot()
    {
        if (!Gates.Pilots.IsOpen) return;

        Sequences.Clear();
        OnInitialize();
    }

    /// <summary>Queues both halves whatever the level; they drop out when they are asked for too early.</summary>
    public void InitUpgradeAircraft()
    {
        Sequences.Clear();
        Sequences.Enqueue(new PilotRecruit(this));
        Sequences.Enqueue(new PilotRecruitPart2(this));
    }

    private static bool Lacks(TutorialType lesson) =>
        Gates.Pilots.IsOpen && !OrrinCacheGame.IsTutorialCompleted(lesson) && QuibCacheGame.GetPilotQuantity() == 0;
}

/// <summary>A sequence whose end is kept in the save.</summary>
public abstract class SavedSequence(Tutorial tut, TutorialType type) : TutSequence(tut)
{
    public override void OnFinish() => OrrinCacheGame.SetTutorialCompleted(type);
}

/// <summary>From home to the first free recruit.</summary>
public sealed class PilotRecruit(Tutorial tut) : SavedSequence(tut, TutorialType.Pilot_Recruit)
{
    public override bool BeEligible() => Gates.Pilots.IsOpen;
}

/// <summary>From the recruit into the cockpit.</summary>
public sealed class PilotRecruitPart2(Tutorial tut) : SavedSequence(tut, TutorialType.Pilot_Recruit_Part2)
{
    public override bool BeEligible() => Gates.Pilots.IsOpen;
}

public sealed class EquipDrone(Tutorial tut) : SavedSequence(tut, TutorialType.NewUser_EquipDrone)
{
    public override bool BeEligible() => HomeWays.BestLevel < 4;
}

public sealed class EquipEngine(Tutorial tut) : SavedSequence(tut, TutorialType.NewUser_EquipEngine)
{
    public override bool BeEligible() => HomeWays.BestLevel < 23;
}

public sealed class UpgradeAircraft(Tutorial tut) : SavedSequence(tut, TutorialType.NewUser_UpgradeAircraft)
{
    public override bool BeEligible() => CacheGame.GetZizurShipLevel((int)AircraftTypeEnum.BataFD) < 2;
}
