/*
 * Pairs a consent with its state, each an Attribute requested through the same nested section, and
 * its time.
 */
namespace GameCoreEngine;

public class ConsentResponse
{
    public Attribute consent;
    public Attribute consentState;
    public DateTime createdAt;

    public static List<QuerySection> GetQuerySection() =>
        [new("consent", Attribute.GetQuerySection()), new("consentState", Attribute.GetQuerySection()), "createdAt"];
}
