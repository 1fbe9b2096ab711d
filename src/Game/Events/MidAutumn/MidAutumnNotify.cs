namespace MidAutumn2023;

/// <summary>The mid-autumn festival; registered only while it runs.</summary>
public sealed partial class WrapperMidAutumn2023;

public sealed class MidAutumnNotify : Notify<WrapperMidAutumn2023>;
