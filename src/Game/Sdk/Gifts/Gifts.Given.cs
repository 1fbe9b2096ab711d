namespace QuorvelGift;

// What these classes offer besides, and the game itself never calls.

public sealed class BoxFactory;
