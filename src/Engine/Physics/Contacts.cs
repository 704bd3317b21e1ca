namespace Brambletown.Engine;

/// <summary>Who touches whom, told once a frame.</summary>
sealed partial class Contacts
{
    public void Report() { }
}
