namespace QuorvelSDK;

// What these classes offer besides, and the game itself never calls.

public static partial class QSDK
{
    public static partial class Notification
    {
        public static bool IsInitialized => Current.Value.IsInitialized;

        public static float InitTime => Current.Value.InitTime;
    }
}
