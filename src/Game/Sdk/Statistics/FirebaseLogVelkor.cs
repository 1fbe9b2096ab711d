namespace Quorvel.Game.Sdk;

/// <summary>Names of levels and modes as statistics spell them, and moments of play that are announced but not recorded.</summary>
public static partial class FirebaseLogVelkor
{
    public static void LogLevelStart() { }
    public static void LogClickButton(string buttonName) { }
    public static void LogOtherEvent(string eventName) { }
}
